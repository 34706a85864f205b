#include "game/platform/ShareManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(ShareManager)

void ShareManager::Share(const std::string&, const std::string&, std::function<void(bool)>) {
  engine::NotBuilt("ShareManager::Share");
}
void ShareManager::ShareCallback(bool, int) { engine::NotBuilt("ShareManager::ShareCallback"); }
std::string ShareManager::GetAppName() {
  engine::NotBuilt("ShareManager::GetAppName");
  return {};
}

}  // namespace game
