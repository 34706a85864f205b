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

}  // namespace game
