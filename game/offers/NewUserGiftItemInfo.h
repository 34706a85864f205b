#pragma once
#include <string>
#include <vector>

#include "engine/core/Fields.h"
#include "game/core/economy/RewardInfo.h"
#include "game/core/save/PersistentValue.h"

namespace game {

// Something in a pack for newcomers.
struct NewUserGiftReward {
  RewardType Type{};
  std::string GoodsId;
  int rewardCount = 1;
};
RECORD(NewUserGiftReward, Type, GoodsId, rewardCount)

// A pack for newcomers. From the player's level on it can be bought for a time, and again later.
struct NewUserGiftItemInfo {
  std::string productId, giftName;
  int unlockLevel = 0;        // of the player
  std::string wholePrice;     // a product with the price that is struck out
  std::string wholePrice_CN;  // the same as a text, for the Chinese editions
  std::string percent, percent_CN;
  int timeCountDown = 0;  // minutes that it lasts
  bool isClosed = false;  // does not begin any more
  std::vector<NewUserGiftReward> rewardInfos;

  bool isActive(bool& begins);  // can be bought now; the first time it begins with this question
  bool reStartTime();           // once more, if its time is over
  bool isPurchased() const { return Purchased(); }
  void SetPurchased() const { Purchased() = true; }
  int GetRemainingTime() const;  // seconds
  std::vector<RewardInfoRef> Rewards() const;

 private:
  void startTime();  // and saves
  CloudInt Duration() const { return {"NewUserTimeToShow" + productId, PersistenceType::Latest}; }
  CloudInt Start() const { return {"NewUserTimeStart" + productId, PersistenceType::Latest}; }
  CloudBool Actived() const { return {"NewUserIsActived" + productId, PersistenceType::Latest}; }
  CloudBool Purchased() const { return {"GiftIsPurchased" + productId, PersistenceType::Latest}; }
};
RECORD(NewUserGiftItemInfo, productId, giftName, unlockLevel, wholePrice, wholePrice_CN, percent,
       percent_CN, timeCountDown, isClosed, rewardInfos)

// All of them: "Kalto/Config/NewUserGiftProperty".
struct NewUserGiftProperty {
  std::vector<NewUserGiftItemInfo> giftIaps;
  static NewUserGiftProperty Load();
};
RECORD(NewUserGiftProperty, giftIaps)

}  // namespace game
