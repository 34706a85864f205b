#include "game/offers/OfferPacksRewardInfoChina.h"

#include "game/core/economy/EconomyManager.h"
#include "game/store/AdToIAP_Revive.h"
#include "game/store/PaymentManager.h"
#include "game/store/PaymentManagerChina.h"

namespace game {

void OfferPacksRewardInfoChina::Handle(const std::string& sourceType, bool) {
  const int count = RewardCount();
  switch (Type) {
    case RewardType::Coin:
      EconomyManager::Instance()->EarnMoney(
          static_cast<int>(int64_t{PaymentManagerChina::GetRadio()} * count / 100), sourceType,
          "OfferPacksReward", true, true);
      return;
    case RewardType::Relive:
      AdToIAP_Revive::Instance()->ReviveResidualCount += count;
      return;
    case RewardType::UnlockArea:
    case RewardType::Hat:
      return RewardInfo::Handle(sourceType, false);
    case RewardType::BossPresent:
      return RewardInfo::Handle(sourceType, sourceType != PaymentManager::LOSS_ORDER);
    default:
      RewardInfo::Handle(sourceType, true);
  }
}

}  // namespace game
