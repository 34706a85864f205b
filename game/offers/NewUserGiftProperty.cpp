#include "game/offers/NewUserGiftProperty.h"

#include "engine/core/Log.h"

namespace game {

void NewUserGiftProperty::ClearGiftIapsCloudData() {
  engine::NotBuilt("NewUserGiftProperty::ClearGiftIapsCloudData");
}

}  // namespace game
