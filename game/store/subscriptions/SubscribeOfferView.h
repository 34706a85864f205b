#pragma once
#include <string>

#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

class ShopRefresh;
struct SubscribeModel;

// Base of what sells a subscription: its name, what it is and costs, and whether the player has it.
class SubscribeOfferView : public Component {
  COMPONENT(SubscribeOfferView, Component)
 protected:
  void OnCreate() override;
  void OnUpdate() override;
  void Offer(const SubscribeModel& model);

  Needed<ShopRefresh> _shopData;
  const SubscribeModel* _model = nullptr;

 private:
  void UpdateInfo(const std::string& price);
  Needed<Text> _titleText, _descInfoText, _3DayfreeButtonText;
  Needed<SceneObject> _subscribeButton, _purchasedButton;
};

}  // namespace game
