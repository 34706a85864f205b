#include "game/airships/DecorationManager.h"

#include "engine/core/Log.h"
namespace game {

FIELDS(DecorationManager)

bool DecorationManager::IsDecorationUnlock(const std::string&) const {
  NotBuilt("DecorationManager::IsDecorationUnlock");
  return {};
}
const DecorationData* DecorationManager::GetDecoration(const std::string&) const {
  NotBuilt("DecorationManager::GetDecoration");
  return {};
}
void DecorationManager::UnlockDecoration(const std::string&) {
  NotBuilt("DecorationManager::UnlockDecoration");
}

}  // namespace game
