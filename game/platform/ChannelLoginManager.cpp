#include "game/platform/ChannelLoginManager.h"

#include "engine/core/Log.h"
namespace game {

FIELDS(ChannelLoginManager)

bool ChannelLoginManager::BackHandle() {
  engine::NotBuilt("ChannelLoginManager::BackHandle");
  return {};
}
bool ChannelLoginManager::IsEnableLoginUI() const {
  engine::NotBuilt("ChannelLoginManager::IsEnableLoginUI");
  return {};
}

}  // namespace game
