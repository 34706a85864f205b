#include "game/zoo/InfoViewBase.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(InfoViewBase)

void InfoViewBase::UpdateCruiseValue() { engine::NotBuilt("InfoViewBase::UpdateCruiseValue"); }

void InfoViewBase::UpdateAnimalCount(const AnimalMeta*) {
  engine::NotBuilt("InfoViewBase::UpdateAnimalCount");
}

void InfoViewBase::Show() { engine::NotBuilt("InfoViewBase::Show"); }

void InfoViewBase::Hide() { engine::NotBuilt("InfoViewBase::Hide"); }

void InfoViewBase::ToggleTab(bool) { engine::NotBuilt("InfoViewBase::ToggleTab"); }

}  // namespace game
