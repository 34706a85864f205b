#include "game/live_events/AOTDManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(AOTDManager)

bool AOTDManager::IsAvailableForCapture(const AnimalVariantMeta*) const {
  NotBuilt("AOTDManager::IsAvailableForCapture");
  return {};
}

void AOTDManager::OnCapture(Animal*) { NotBuilt("AOTDManager::OnCapture"); }
void AOTDManager::OnEndBreeding(const AnimalVariantMetaBase*) {
  NotBuilt("AOTDManager::OnEndBreeding");
}
void AOTDManager::OnZooTransition() { NotBuilt("AOTDManager::OnZooTransition"); }

int AOTDManager::GetCatchedAnimalCount() const {
  NotBuilt("AOTDManager::GetCatchedAnimalCount");
  return 0;
}
int AOTDManager::GetAOTDAnimalCount() const {
  engine::NotBuilt("AOTDManager::GetAOTDAnimalCount");
  return {};
}

void AOTDManager::Initialise() { NotBuilt("AOTDManager::Initialise"); }

bool AOTDManager::AOTDIsCompleted() const {
  NotBuilt("AOTDManager::AOTDIsCompleted");
  return false;
}

}  // namespace game
