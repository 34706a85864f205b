#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "game/Game.h"
#include "game/zoo/ActionButtonType.h"
#include "game/zoo/InfoViewType.h"

namespace game {

class AnimalMeta;
class ZooAirshipBase;
class ZooEnclosureSection;

// One view of the zoo's info panel, with its tab.
class InfoViewBase : public Component {
  COMPONENT(InfoViewBase, Component)
 public:
  virtual void UpdateCruiseValue();  // of the airship's selected enclosure
  virtual void UpdateAnimalCount(AnimalMeta* kind);
  virtual void OnTabPressed() {}
  virtual void UpdateView() {}
  virtual void OnShow() {}
  void Show();
  virtual void Hide();
  void ToggleTab(bool available);
  void UIResponse_CycleLeft() { Cycle(false); }
  void UIResponse_CycleRight() { Cycle(true); }

  InfoViewType viewType = InfoViewType::Enclosure;
  Ref<SceneObject> tabRoot, tabUnselected, tabSelected;
  Ref<Text> infoNumberTamed, infoCruiseValue;
  bool isAvailable = true, isShowing = false;

 protected:
  virtual void Cycle(bool forward);  // to the next enclosure

  // What the views ask for; null while there is none.
  static ZooAirshipBase* Airship();
  static ZooEnclosureSection* SelectedEnclosure();
  static AnimalMeta* SelectedKind();

  static void ShowAction(ActionButtonType type);
  static void ShowRideOfKind();  // any animal of the selected enclosure, if it has one
  static std::string HomeOf(const AnimalMeta* kind);  // "Zebra Home"; "???" for one not met yet

 private:
  bool SetShowing(bool shown);  // false without tabs
  void WriteHeader(const AnimalMeta* kind, bool earns);
};

}  // namespace game
