#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Fields.h"
#include "engine/core/Names.h"
#include "game/core/LazySprite.h"
#include "game/core/economy/RewardInfo.h"
#include "game/core/save/PersistentValue.h"

namespace game {

// Paid with money, coins or badges.
NAMED_ENUM(SpecialEventGiftPurchaseType, None, Iap, GoldCoin, ExchangeCoin)
NAMED_ENUM(SpecialEventGiftLimitType, None, DuringActivity, EveryDay, OnlyOne)

// A bundle that an event sells: a row of its gifts' table.
struct SpecialEventGiftRow {
  std::string id;
  SpecialEventGiftPurchaseType purchaseType = SpecialEventGiftPurchaseType::None;
  // Products of the shop, coin packs ("few_coinsx2"), or numbers of badges. The first, if there is
  // one, is paid once.
  std::string firstPurchaseId, purchaseId;
  SpecialEventGiftLimitType limitType = SpecialEventGiftLimitType::None;
  int limitCount = 0;
  std::string nameKey;
  LazySprite iconPath, rewardGiftIcon, rewardCoinsIcon, rewardPointsIcon;
  // What is in it. A hat's name, or "SpecialEventAllHats".
  std::vector<std::string> decorations;
  std::vector<int> tokens;
  std::vector<std::string> coins;
  std::vector<int> unlockPoints;
  std::vector<std::string> hats;
};
RECORD(SpecialEventGiftRow, id, purchaseType, firstPurchaseId, purchaseId, limitType, limitCount,
       nameKey, iconPath, rewardGiftIcon, rewardCoinsIcon, rewardPointsIcon, decorations, tokens,
       coins, unlockPoints, hats)

class SpecialEventGiftData : public SpecialEventGiftRow {
 public:
  // A year: the limit of an event that had the same gifts in another year does not count.
  explicit SpecialEventGiftData(SpecialEventGiftRow row, const std::string& year = "");

  bool IsCanPurchase() const;       // its limit allows one more, and it has a price
  bool IsHasfirstPurchase() const;  // the first price counts
  bool IsNew() const;  // never bought, and for coins or with a first price: may lead its page
  // In coins or badges. 0, and an error: the price cannot be read, and the gift is not for sale.
  int Price() const { return PriceOf(IsHasfirstPurchase() ? firstPurchaseId : purchaseId); }
  int RegularPrice() const { return PriceOf(purchaseId); }
  const std::string& ProductId() const {
    return IsHasfirstPurchase() ? firstPurchaseId : purchaseId;
  }
  bool IsPurchaseId(const std::string& bought) const;  // that is this gift
  void AddPurchaseCount();  // up to its limit, also when more are delivered; the caller saves
  bool Holds(RewardType type) const;
  static bool IsRewardCount(const RewardInfoRef& reward);  // shown with a number
  SpriteRef IconOf(const RewardInfo& reward) const;

  std::vector<RewardInfoRef> specialEventGiftRewards;
  CloudInt purchaseCount;  // that its limit counts

 private:
  int PriceOf(const std::string& price) const;
  CloudInt allPurchaseCount;
};

}  // namespace game
