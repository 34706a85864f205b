#include "game/core/AutoTuneManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(AutoTuneManager)

void AutoTuneManager::BeginGamePlaying(Area) { NotBuilt("AutoTuneManager::BeginGamePlaying"); }

void AutoTuneManager::BeginWorldLoading(const std::string&, ZooAirshipType, ActiveWorldState) {
  NotBuilt("AutoTuneManager::BeginWorldLoading");
}
void AutoTuneManager::EndWorldLoading() { NotBuilt("AutoTuneManager::EndWorldLoading"); }
void AutoTuneManager::BeginZooLoading() { NotBuilt("AutoTuneManager::BeginZooLoading"); }
void AutoTuneManager::EndZooLoading() { NotBuilt("AutoTuneManager::EndZooLoading"); }

}  // namespace game
