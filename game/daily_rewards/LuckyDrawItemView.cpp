#include "game/daily_rewards/LuckyDrawItemView.h"

#include <algorithm>

#include "game/daily_rewards/LuckyDrawData.h"

namespace game {

FIELDS(LuckyDrawItemView, angle, specialTypeList, itemImage)

bool LuckyDrawItemView::IsFor(BuffType type) const {
  return std::find(specialTypeList.begin(), specialTypeList.end(), type) != specialTypeList.end();
}

void LuckyDrawItemView::UpdateView(const LuckyDrawData& row) {
  luckyDrawData = &row;
  itemImage->SetSprite(row.Icon());
}

}  // namespace game
