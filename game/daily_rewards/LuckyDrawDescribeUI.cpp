#include "game/daily_rewards/LuckyDrawDescribeUI.h"

#include <algorithm>

#include "game/core/SettingsManager.h"
#include "game/daily_rewards/LuckyDrawDescribeItemUI.h"
#include "game/daily_rewards/LuckyDrawMainUI.h"
#include "game/daily_rewards/LuckyDrawManager.h"

namespace game {

FIELDS(LuckyDrawDescribeUI, luckyDrawDescribeItemUIs)
HANDLERS(LuckyDrawDescribeUI, ShowDrawRewardIntroducePanel, HideDrawRewardIntroducePanel)

void LuckyDrawDescribeUI::OnCreate() {
  SettingsManager::Instance()->OnLanguageChanged.Add(this, [this] { RefreshView(); });
}

void LuckyDrawDescribeUI::ShowDrawRewardIntroducePanel() {
  GetInParents<LuckyDrawMainUI>()->HideDownCenter();
  object()->SetActive(true);
}
void LuckyDrawDescribeUI::HideDrawRewardIntroducePanel() {
  GetInParents<LuckyDrawMainUI>()->ShowDownCenter();
  object()->SetActive(false);
}

void LuckyDrawDescribeUI::RefreshView() {
  std::vector<const LuckyDrawData*> rows;
  for (const LuckyDrawData& row : LuckyDrawManager::Instance()->LuckyDrawList)
    if (row.IsEnable()) rows.push_back(&row);
  std::stable_sort(rows.begin(), rows.end(), [](const auto* a, const auto* b) {
    return a->instructOrderIndex < b->instructOrderIndex;
  });
  for (size_t i = 0; i < std::min(rows.size(), luckyDrawDescribeItemUIs.size()); ++i)
    luckyDrawDescribeItemUIs[i]->RefreshView(*rows[i]);
}

}  // namespace game
