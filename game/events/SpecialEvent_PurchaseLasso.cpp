#include "game/events/SpecialEvent_PurchaseLasso.h"

#include <fmt/ranges.h>

#include "engine/core/Localisation.h"
#include "engine/ui/Text.h"
#include "game/ads_analytics/Report.h"
#include "game/ads_analytics/SwrveSpecialEventConstants.h"
#include "game/customisation/LassoData.h"
#include "game/customisation/LassoManager.h"
#include "game/events/SpecialEventManager.h"
#include "game/platform/KaltoDialogUI.h"
#include "game/screens/Goods.h"
#include "game/screens/GoodsPicture.h"

namespace game {

FIELDS(SpecialEvent_PurchaseLasso)
HANDLERS(SpecialEvent_PurchaseLasso, ShowSkills)

bool SpecialEvent_PurchaseLasso::ShowGoods(Goods& goods) {
  goods.picture->ShowIcon(reward.lassoData->GetExchangeSprite());
  goods.title->SetText(Localisation::Term(reward.lassoData->lassoName));
  if (reward.lassoData->SkillTexts().empty()) return true;
  object()->Find("Info")->SetActive(true);
  goods.picture->transform()->AsRect()->SetOffsets({2, 8}, {-78, -8});  // beside that button
  return true;
}

void SpecialEvent_PurchaseLasso::ShowSkills() {
  KaltoDialogUI::ShowMessageDialog(
      Localisation::Term(reward.lassoData->lassoName),
      fmt::format("{}", fmt::join(reward.lassoData->SkillTexts(), "\n")), Localisation::Term("ok"),
      "", nullptr);
}

bool SpecialEvent_PurchaseLasso::IsPurchased() const { return reward.lassoData->IsUnlockLasso(); }

void SpecialEvent_PurchaseLasso::Give() {
  SpecialEventManager::Instance()->HideMenuUI();  // the rider shows it
  LassoManager::Instance()->RewardLasso(reward.lassoData->id);
  Report("seasonExchange", SwrveSpecialEventConstants::EVENT_CHRISTMAS, reward.lassoData->id);
}

}  // namespace game
