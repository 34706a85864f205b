#pragma once
#include <vector>

#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

class EpicSelectItemUI;

// The cat, the dog and both together: a window of the shop. It closes after a purchase, so that the
// player sees who moves in.
class EpicCatAndDogDetailsUI : public Component {
  COMPONENT(EpicCatAndDogDetailsUI, Component)
 protected:
  void OnCreate() override;
  void OnDestroy() override;
  void OnEnable() override;

 private:
  void Hide() { object()->SetActive(false); }
  std::vector<Ref<EpicSelectItemUI>> epicSelectItemUIs;
};

}  // namespace game
