#include "game/daily_rewards/LuckyDrawResultsGainUI.h"

#include "game/core/FormatText.h"
#include "game/core/KaltoGameUtils.h"
#include "game/daily_rewards/LuckyDrawManager.h"

namespace game {

FIELDS(LuckyDrawResultsGainUI, effectIcon, effectDescribe, effectDurationText)

void LuckyDrawResultsGainUI::UpdateView(const LuckyDrawData& row) {
  LuckyData = &row;
  effectIcon->SetSprite(row.Icon());
  effectDescribe->SetText(FormatTerm(row.buffEffectDescriptionKey, {row.Rolled(0)}));
  RefreshUI();
}
void LuckyDrawResultsGainUI::OnEnable() {
  CallEvery("time", 1, 1, [this] { RefreshUI(); });
}
void LuckyDrawResultsGainUI::RefreshUI() {
  if (!LuckyData) return;
  const int left = LuckyDrawManager::Instance()->GetBuffTimeLeft();
  effectDurationText->SetText(FormatTerm(LuckyData->buffDurationDescriptionKey,
                                         {KaltoGameUtils::SecondToMinutesAndSeconds(left)}));
}

}  // namespace game
