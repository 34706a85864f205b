#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace engine {
class Text;
}

namespace game {

// After a run: pay to start the next one further along.
class PowderButton : public Component {
  COMPONENT(PowderButton, Component)
 public:
  void Init(bool /*isRetry*/) {}
  void AddPowder();  // by the button
  int GetCannonCost() const { return dist / 10; }
  void Disable();

  int dist = 0;  // metres

 protected:
  void OnEnable() override;

 private:
  Ref<Text> buttonText, barText;  // the price, and where the run would start
  bool isRetry = false;
};

}  // namespace game
