#include "game/zoo/InfoViewEpic.h"

#include <algorithm>

#include "game/core/KaltoEventManager.h"
#include "game/core/economy/EconomyManager.h"
#include "game/offers/EpicAniamlManager.h"
#include "game/screens/UIController.h"
#include "game/store/PageTarget.h"
#include "game/store/SubscribeManager.h"

namespace game {

FIELDS(InfoViewEpic, adoptButtonObject, disableAdoptButtonObject)
HANDLERS(InfoViewEpic, OnAdopt, OnDisableAdopt)

void InfoViewEpic::OnCreate() {
  for (const char* change : {KaltoEventKey::IAP_PAY_CHANGE, KaltoEventKey::PAY_SUBSCRIBE_CHANGE})
    KaltoEventManager::Instance()->Register(change, this, &InfoViewEpic::RefreshStatus);
}

// The cat and the dog stand there only where they are what keeps advertisements away.
static bool ShopHasMore() {
  return !EconomyManager::Instance()->IsUnlockAllEpicAnimal(
      !EpicAniamlManager::Instance()->IsEnable());
}
static bool CardsHaveMore() {
  return SubscribeFunctionSwitch::IsSupportSubscribe() &&
         SubscribeManager::Instance()->epicAnimalController.HasAnimalInSubscribe();
}

void InfoViewEpic::RefreshStatus() {
  const bool hasMore = ShopHasMore() || CardsHaveMore();
  adoptButtonObject->SetActive(hasMore);
  disableAdoptButtonObject->SetActive(!hasMore);
}
void InfoViewEpic::OnAdopt() {
  if (ShopHasMore()) return UIController::Instance()->ShowShopAtPage(PageTarget::Animals, true);
  const auto cards = SubscribeManager::Instance();
  const auto& all = cards->subcribeList();
  const auto next = std::find_if(all.begin(), all.end(), [&](const SubscribeModel& card) {
    return !cards->HasActiveSubscribe(&card) &&
           !EconomyManager::Instance()->IsUnlockEpicAnimalById(card.baseAnimalId);
  });
  cards->SetSubscribeViewVisiable(true,
                                  next == all.end() ? 0 : static_cast<int>(next - all.begin()));
}

}  // namespace game
