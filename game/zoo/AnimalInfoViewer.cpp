#include "game/zoo/AnimalInfoViewer.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(AnimalInfoViewer)

void AnimalInfoViewer::Show(InfoViewType, ZooEnclosureSection* enclosure) {
  if (enclosure) NotBuilt("AnimalInfoViewer::Show");
}
void AnimalInfoViewer::Hide() { NotBuilt("AnimalInfoViewer::Hide"); }

InfoViewBase* AnimalInfoViewer::GetInfoView(InfoViewType) const {
  engine::NotBuilt("AnimalInfoViewer::GetInfoView");
  return {};
}

void AnimalInfoViewer::SwitchView(InfoViewType) {
  engine::NotBuilt("AnimalInfoViewer::SwitchView");
}

void AnimalInfoViewer::TabSwitchView(InfoViewType) {
  engine::NotBuilt("AnimalInfoViewer::TabSwitchView");
}

InfoViewType AnimalInfoViewer::GetEnclosureViewType() const {
  engine::NotBuilt("AnimalInfoViewer::GetEnclosureViewType");
  return {};
}

void AnimalInfoViewer::FilterTabs(ZooEnclosureSection*) {
  engine::NotBuilt("AnimalInfoViewer::FilterTabs");
}

void AnimalInfoViewer::SwitchActionButton(ActionButtonType) {
  engine::NotBuilt("AnimalInfoViewer::SwitchActionButton");
}

void AnimalInfoViewer::OnTabPressed_Enclosure() {
  engine::NotBuilt("AnimalInfoViewer::OnTabPressed_Enclosure");
}

void AnimalInfoViewer::OnTabPressed_Animal() {
  engine::NotBuilt("AnimalInfoViewer::OnTabPressed_Animal");
}

void AnimalInfoViewer::OnTabPressed_BabyAnimal() {
  engine::NotBuilt("AnimalInfoViewer::OnTabPressed_BabyAnimal");
}

void AnimalInfoViewer::OnTabPressed_Hats() {
  engine::NotBuilt("AnimalInfoViewer::OnTabPressed_Hats");
}

void AnimalInfoViewer::OnTabPressed_Decorations() {
  engine::NotBuilt("AnimalInfoViewer::OnTabPressed_Decorations");
}

void AnimalInfoViewer::OnCreate() { engine::NotBuilt("AnimalInfoViewer::OnCreate"); }

}  // namespace game
