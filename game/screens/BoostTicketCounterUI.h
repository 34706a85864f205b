#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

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
  float current = 0;  // what is shown
  int previous = 0;   // the last number that ticked
};

}  // namespace game
