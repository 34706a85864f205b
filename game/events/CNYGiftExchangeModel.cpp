#include "game/events/CNYGiftExchangeModel.h"

#include "engine/core/Localisation.h"
#include "game/core/Table.h"
#include "game/core/economy/EconomyManager.h"
#include "game/core/economy/RewardCheck.h"
#include "game/core/save/Cloud.h"
#include "game/core/save/PersistentValue.h"
#include "game/customisation/HatManager.h"
#include "game/events/SpecialEventBase.h"
#include "game/events/SpecialEventManager.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/screens/UIController.h"
#include "game/zoo/ZooManager.h"

namespace game {

static constexpr const char* kExchange = "Kalto/Config/CNYExchangGiftConfig";
[[maybe_unused]] static const bool exchangeChecked = CheckTable<CNYGiftExchangeModel>(
    kExchange, [](const CNYGiftExchangeModel& row, const ReadContext& place) {
      CheckGoods(row.type == CNYGiftType::hat ? RewardType::Hat : RewardType::Animal, row.modelID,
                 place);
    });

std::vector<CNYGiftExchangeModel> CNYGiftExchangeModel::Load() {
  return ReadTable<CNYGiftExchangeModel>(kExchange);
}

int CNYGiftExchangeModel::HatIndex() const {
  return HatManager::Instance()->GetHatIndexByName(modelID);
}
std::string CNYGiftExchangeModel::name() const {
  return type == CNYGiftType::animal
             ? Localisation::Term(modelID + "Name")
             : HatManager::Instance()->hatList[static_cast<size_t>(HatIndex())]->hatName();
}

static CloudBool Exchanged(const std::string& giftID) {
  return CloudBool("CNY_RECORDE" + giftID, PersistenceType::Highest);
}
bool CNYGiftExchangeModel::IsUnlock() const {
  auto* airship = ZooAirshipUpgradeManager::Instance()->GetActiveUpgradeController();
  return airship && airship->GetAirshipUpgradeLevel() + 1 >= unlockLevel;
}
bool CNYGiftExchangeModel::IsAlreadyHas() const {
  return Exchanged(giftID) ||
         (type == CNYGiftType::animal ? ZooManager::Instance()->HasAnimalName(modelID)
                                      : HatManager::Instance()->IsHatUnlocked(HatIndex()));
}
bool CNYGiftExchangeModel::IsEnoughCost() const {
  return SpecialEventManager::Instance()->activeEvent->TokenCount() >= cost;
}

void CNYGiftExchangeModel::ExchangeGift() const {
  const CloudSaveWrapper::Together together(Cloud::Provider().Storage);
  const auto events = SpecialEventManager::Instance();
  if (!IsUnlock() || IsAlreadyHas() || !events->activeEvent->SpendTokens(cost)) return;
  Exchanged(giftID) = true;
  events->AnalyticPurchase(modelID);
  if (type == CNYGiftType::animal) {
    EconomyManager::Instance()->PurchaseAnimal(modelID, true);
  } else {
    const auto hats = HatManager::Instance();
    const auto screens = UIController::Instance();
    hats->StartRoutine(
        hats->ExchangeHatCoroutine(screens->hatRoot, screens->hatRewardRoot, HatIndex()));
  }
  Cloud::Provider().Storage.Save();
}

}  // namespace game
