#pragma once
#include <map>
#include <vector>

#include "engine/scene/SceneObject.h"
#include "game/Game.h"
#include "game/zoo/ActionButtonType.h"
#include "game/zoo/InfoViewType.h"

namespace game {

class InfoViewBase;
class ZooEnclosureSection;

// The zoo's info panel: what there is to know of the selected enclosure, animal or baby, in views
// with tabs, and one button for what to do.
class AnimalInfoViewer : public Component {
  COMPONENT(AnimalInfoViewer, Component)
 public:
  void Show(InfoViewType type, ZooEnclosureSection* enclosure);  // nothing for no enclosure
  void Hide();
  void SwitchView(InfoViewType type);
  void TabSwitchView(InfoViewType type);
  InfoViewBase* GetInfoView(InfoViewType type) const;  // null if missing
  InfoViewType GetEnclosureViewType() const;           // the view of the enclosure itself
  void FilterTabs(ZooEnclosureSection* enclosure);
  void SwitchActionButton(ActionButtonType type);
  void OnEnergyChanged();

  void OnTabPressed_Enclosure();
  void OnTabPressed_Animal();
  void OnTabPressed_BabyAnimal();
  void OnTabPressed_Hats();
  void OnTabPressed_Decorations();

  Ref<SceneObject> buttonGroupDefault, buttonGroupUpgrade;
  Ref<ZooEnclosureSection> lastSelectedEnclosure;
  bool isShowing = false;
  InfoViewType lastViewShown = InfoViewType::Enclosure;

 protected:
  void OnCreate() override;

 private:
  std::vector<Ref<InfoViewBase>> infoViews;
  Ref<SceneObject> actionButtonPlay, actionButtonRide, actionButtonCompanion, actionButtonNoEnergy,
      actionButtonExchange, actionButtonReplace, actionButtonEquiped;
  std::map<ActionButtonType, Ref<SceneObject>> actionButtons;
};

}  // namespace game
