#include "game/daily_rewards/LuckyDrawItemView.h"

#include "game/daily_rewards/LuckyDrawData.h"

namespace game {

FIELDS(LuckyDrawItemView, angle, specialTypeList, itemImage)

void LuckyDrawItemView::UpdateView(const LuckyDrawData& row) {
  luckyDrawData = &row;
  itemImage->SetSprite(row.Icon());
}

}  // namespace game
