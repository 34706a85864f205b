#pragma once
#include "engine/scene/Component.h"
#include "game/core/economy/ShownCount.h"

namespace engine {
class Text;
}

namespace game {

// Shows the tickets for boosted runs and counts along when they change.
class BoostTicketCounterUI : public Component {
  COMPONENT(BoostTicketCounterUI, Component)
 public:
  void UIResponse_OpenShop();

 protected:
  void OnEnable() override;
  void OnUpdate() override;

 private:
  void Show();
  Needed<Text> tickCountText;
  ShownCount shown_;
};

}  // namespace game
