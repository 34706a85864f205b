#pragma once
#include <map>
#include <string>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// The game's end of the service for campaigns. It stands on the object "SwrvePrefab".
class CampaignClient : public Component {
  COMPONENT(CampaignClient, Component)
 public:
  using Values = std::map<std::string, std::string>;

  // The listener's handler gets a pressed button's text, the other one a notice that was tapped.
  void Start(int appId, const std::string& appKey, const Component& listener,
             const std::string& onButton, const std::string& onNotice);
  static void Event(const std::string& name, const Values& values);
  static void UserUpdate(const Values& properties);
  static void Purchase(int quantity, const std::string& productId, double price,
                       const std::string& currency);
  static void GooglePlayPurchase(const std::string& productId, double price,
                                 const std::string& currency, const std::string& purchaseData,
                                 const std::string& signature);
};

}  // namespace game
