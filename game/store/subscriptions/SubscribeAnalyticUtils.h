#pragma once
#include <string>

#include "game/Game.h"

namespace game {

// What the services call the two subscriptions; empty for any other.
struct SubscribeAnalyticUtils {
  static std::string GetAnimalPayloadValue(const std::string& subscribeId);
  static std::string GetAnalyticPayloadKey(const std::string& subscribeId);  // with its periods
  static std::string GetSwrveAnalyticValue(const std::string& subscribeId);
  static std::string GetDisplayPayloadKey(const std::string& subscribeId);
  static std::string GetVideoPayloadKey(const std::string& subscribeId);
  static std::string GetDescPayloadKey(const std::string& subscribeId);

  // Tells whether its film or its details have helped to sell it.
  static void PurchaseAnalytic(const std::string& subscribeId, bool isPaid);
};

}  // namespace game
