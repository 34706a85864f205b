#include "game/events/SpecialEvent_PurchaseAnimal.h"

#include "engine/core/Localisation.h"
#include "engine/core/Log.h"
#include "engine/ui/Text.h"
#include "game/ads_analytics/Report.h"
#include "game/core/economy/EconomyManager.h"
#include "game/events/SpecialEventBase.h"
#include "game/events/SpecialEventManager.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/screens/Goods.h"
#include "game/screens/GoodsPicture.h"
#include "game/zoo/ZooManager.h"

namespace game {

FIELDS(SpecialEvent_PurchaseAnimal)

bool SpecialEvent_PurchaseAnimal::ShowGoods(Goods& goods) {
  if (!AnimalManager::Instance()->GetAnimalVariant(reward.animalId)) {
    Log::Error("Animal Variant of id '{0}' not found", reward.animalId);
    return false;
  }
  goods.picture->ShowAnimal(reward.animalId);
  goods.title->SetText(Localisation::Term(reward.animalId + "Name"));
  return true;
}

bool SpecialEvent_PurchaseAnimal::IsPurchased() const {
  return ZooManager::Instance()->HasAnimalById(reward.animalId) ||
         SpecialEventManager::Instance()->persistentContent.IsRewardUnlocked(
             SpecialEventPersistentContent::KeyOf(reward.animalId));
}
bool SpecialEvent_PurchaseAnimal::IsLocked() const {
  return !reward.baseAnimal.empty() && AnimalManager::Instance()->IsAnimalLocked(reward.baseAnimal);
}
void SpecialEvent_PurchaseAnimal::TellWhyLocked() {
  SpecialEventManager::Instance()->activeEvent->ShowLockedAnimalUI(reward.baseAnimal);
}

void SpecialEvent_PurchaseAnimal::Give() {
  const auto events = SpecialEventManager::Instance();
  events->persistentContent.UnlockReward(SpecialEventPersistentContent::KeyOf(reward.animalId),
                                         true);
  EconomyManager::Instance()->PurchaseAnimal(reward.animalId, true);
  events->AnalyticPurchase("Animal_" + reward.animalId);
  events->HideMenuUI();
  Report("eventRewardEarned", reward.animalId);
}

}  // namespace game
