#pragma once
#include <vector>

#include "engine/draw/Model.h"
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

class EffectsEvent;

// On the sleigh behind an animal: decides, whenever the animal joins the herd, whether it draws
// one, and how many presents lie on it.
class ChanceToEnable : public Component {
  COMPONENT(ChanceToEnable, Component)
 public:
  void Trigger();

  bool wasEnabled = false;
  bool forceEnabled = false;  // the next time it is as it was: the rider has been revived
  int sleighType = 0;         // 0 to 2: small, middle, large
  int sleighValue = 0;        // presents

 private:
  void Hide();
  float chanceToEnable = 0;          // 0 to 1; grows with each animal that has none
  std::vector<ModelRef> sleighMesh;  // by type
  std::vector<Ref<EffectsEvent>> sleighDestructionEffectsPrefab;
};

}  // namespace game
