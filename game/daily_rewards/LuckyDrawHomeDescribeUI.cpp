#include "game/daily_rewards/LuckyDrawHomeDescribeUI.h"

namespace game {

FIELDS(LuckyDrawHomeDescribeUI, describeText, describeIcon)
HANDLERS(LuckyDrawHomeDescribeUI, UIResponse_ClosePopup)

void LuckyDrawHomeDescribeUI::SetIconAndDescription(SpriteRef sprite, const std::string& desc) {
  describeText->SetText(desc);
  describeIcon->SetSprite(std::move(sprite));
}

}  // namespace game
