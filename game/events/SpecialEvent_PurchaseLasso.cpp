#include "game/events/SpecialEvent_PurchaseLasso.h"

#include "engine/core/Localisation.h"
#include "engine/ui/Text.h"
#include "game/ads_analytics/Report.h"
#include "game/ads_analytics/SwrveSpecialEventConstants.h"
#include "game/customisation/LassoData.h"
#include "game/customisation/LassoManager.h"
#include "game/events/SpecialEventManager.h"
#include "game/screens/Goods.h"
#include "game/screens/GoodsPicture.h"

namespace game {

FIELDS(SpecialEvent_PurchaseLasso)

bool SpecialEvent_PurchaseLasso::ShowGoods(Goods& goods) {
  goods.picture->ShowIcon(reward.lassoData->GetExchangeSprite());
  goods.title->SetText(Localisation::Term(reward.lassoData->lassoName));
  return true;
}

bool SpecialEvent_PurchaseLasso::IsPurchased() const { return reward.lassoData->IsUnlockLasso(); }

void SpecialEvent_PurchaseLasso::Give() {
  SpecialEventManager::Instance()->HideMenuUI();  // the rider shows it
  LassoManager::Instance()->RewardLasso(reward.lassoData->id);
  Report("seasonExchange", SwrveSpecialEventConstants::EVENT_CHRISTMAS, reward.lassoData->id);
}

}  // namespace game
