#include "game/daily_rewards/LuckyDrawHomeDescribeUI.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(LuckyDrawHomeDescribeUI)

void LuckyDrawHomeDescribeUI::SetIconAndDescription(SpriteRef, const std::string&) {
  engine::NotBuilt("LuckyDrawHomeDescribeUI::SetIconAndDescription");
}

}  // namespace game
