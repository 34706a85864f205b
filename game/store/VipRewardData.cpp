#include "game/store/VipRewardData.h"

#include "game/ads_analytics/Report.h"
#include "game/core/economy/EconomyManager.h"
#include "game/customisation/HatManager.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalVariantMeta.h"
#include "game/run/kinds/NameGenerator.h"
#include "game/screens/UIController.h"
#include "game/store/VipManager.h"
#include "game/zoo/ZooManager.h"

namespace game {

VipRewardData::VipRewardData(RewardType type, const std::string& goodsId, int count,
                             const std::string& vipId)
    : coinNumberWhenUnlocked("VipReward" + goodsId + vipId, PersistenceType::HighestAndLatest) {
  Type = type;
  GoodsId = goodsId;
  rewardCount = count;
}

int VipRewardData::GetCoinValue() const {
  if (Type != RewardType::Coin) return 0;
  const int fixed = coinNumberWhenUnlocked.Value();
  return fixed != 0 ? fixed : RewardCount() / 100 * 100;
}
void VipRewardData::SetCoinNumberWhenUnlocked() {
  if (Type == RewardType::Coin && coinNumberWhenUnlocked.Value() == 0)
    coinNumberWhenUnlocked = GetCoinValue();
}

void VipRewardData::DoReward() {
  if (Type == RewardType::Hat) {
    HatManager::Instance()->UnlockSpecificHat(hatIndex());
  } else if (Type == RewardType::Animal) {
    AnimalVariantMeta* variant = AnimalManager::Instance()->GetAnimalVariant(GoodsId);
    if (!variant) return;
    UIController::Instance()->npsHideProgression();
    VipManager::Instance()->CheckAndConstructVipSectionGroup(true);
    ZooManager::Instance()->AddIndividualAnimal(variant, NameGenerator::NewName(), true);
  } else if (Type == RewardType::Coin) {
    const int coins = GetCoinValue();
    EconomyManager::Instance()->EarnMoney(coins, "VipReward", "VipReward", true, true);
    Report("vipCoins", coins);
  }
}

}  // namespace game
