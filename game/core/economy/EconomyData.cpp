/*
 * Works out how many free revives a run starts with. The bird, the lucky draw and the subscription
 * are applied in that order, and a later one can override the earlier.
 */
#include "game/core/economy/EconomyData.h"

#include "game/core/economy/EconomyManager.h"
#include "game/daily_rewards/LuckyDrawManager.h"
#include "game/store/SubscribeManager.h"

namespace game {

int EconomyData::MaxUseReviveBirdCount() {
  int most = EconomyManager::Instance()->IsPurchasedReviveBird() ? 1 : 0;
  const auto draw = LuckyDrawManager::Instance();
  // The buff replaces the bought bird's 1 and is not added to it: a buff of 3 gives 3.
  if (draw->IsSetBuffValue(BuffType::FreeResurrection)) most = draw->GetLuckydrawBuffValue();
  const auto subscription = SubscribeManager::Instance();
  const auto plus = SubscribePlusType::ReviveEveryGame;
  if (subscription->IsSupportAddValueByType(plus)) {
    const int more = subscription->GetSubscribeAddValueByType(plus);
    // From 3, a subscription value of 2 gives 5 when combined and 2 when it replaces, even though
    // that is less.
    if (subscription->IsSubscribeAddType(plus, SubscribeAddType::Combine))
      most += more;
    else if (subscription->IsSubscribeAddType(plus, SubscribeAddType::Replace))
      most = more;
  }
  return most;
}

}  // namespace game
