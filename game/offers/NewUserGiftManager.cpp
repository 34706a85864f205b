#include "game/offers/NewUserGiftManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(NewUserGiftManager)

bool NewUserGiftManager::IsCanPush() {
  engine::NotBuilt("NewUserGiftManager::IsCanPush");
  return {};
}
Routine NewUserGiftManager::OnZooTransition() {
  engine::NotBuilt("NewUserGiftManager::OnZooTransition");
  co_return;
}
void NewUserGiftManager::ResetPushCount() {
  engine::NotBuilt("NewUserGiftManager::ResetPushCount");
}

}  // namespace game
