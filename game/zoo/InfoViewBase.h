#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "game/Game.h"
#include "game/zoo/InfoViewType.h"

namespace game {

class AnimalMeta;

// One view of the zoo's info panel, with its tab.
class InfoViewBase : public Component {
  COMPONENT(InfoViewBase, Component)
 public:
  virtual void UpdateCruiseValue();  // of the airship's selected enclosure
  virtual void UpdateAnimalCount(const AnimalMeta* kind);
  virtual void OnTabPressed() {}
  virtual void UpdateView() {}
  virtual void OnShow() {}
  void Show();
  void Hide();
  void ToggleTab(bool available);

  InfoViewType viewType = InfoViewType::Enclosure;
  Ref<SceneObject> tabRoot, tabUnselected, tabSelected;
  Ref<Text> infoNumberTamed, infoCruiseValue;
  bool isAvailable = true, isShowing = false;
};

}  // namespace game
