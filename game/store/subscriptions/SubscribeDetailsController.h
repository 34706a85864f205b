#pragma once
#include <string>

#include "engine/ui/Button.h"
#include "game/store/subscriptions/SubscribeOfferView.h"

namespace game {

class SubscribeCountdownUI;

// What a subscription is, what it costs and how it ends; and the way to have it.
class SubscribeDetailsController : public SubscribeOfferView {
  COMPONENT(SubscribeDetailsController, SubscribeOfferView)
 public:
  void InitView(const SubscribeModel& model);
  void OnSubscribeClick();  // asks whether the player is sure
  void OnSubscribeAnswer(const std::string& reply);

 protected:
  void OnEnable() override;
  void OnUpdate() override;

 private:
  Needed<Button> _lionButton, _lambButton;  // to the first page, to the second
  Needed<SubscribeCountdownUI> countdownUI;
  Ref<SceneObject> tipPanel;  // that only cat and dog take the advertisements away
};

}  // namespace game
