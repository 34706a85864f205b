#pragma once
#include <string>

#include "engine/scene/SceneObject.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

class ShopRefresh;
class SubscribeCountdownUI;
struct SubscribeModel;

// What a subscription is, what it costs and how it ends; and the way to have it.
class SubscribeDetailsController : public Component {
  COMPONENT(SubscribeDetailsController, Component)
 public:
  void InitView(const SubscribeModel& model);
  void OnSubscribeClick();  // asks whether the player is sure
  void OnSubscribeAnswer(const std::string& reply);

 protected:
  void OnCreate() override;
  void OnEnable() override;
  void OnUpdate() override;

 private:
  void UpdateInfo(const std::string& price);

  Needed<ShopRefresh> _shopData;
  const SubscribeModel* _model = nullptr;
  Needed<Text> _titleText, _descInfoText, _3DayfreeButtonText;
  Needed<Button> _lionButton, _lambButton;  // to the first page, to the second
  Needed<SceneObject> _subscribeButton, _purchasedButton;
  Needed<SubscribeCountdownUI> countdownUI;
  Ref<SceneObject> tipPanel;  // that only cat and dog take the advertisements away
};

}  // namespace game
