#pragma once
#include <string>
#include <vector>

#include "engine/core/Fields.h"
#include "engine/core/Names.h"
#include "game/core/economy/RewardInfo.h"
#include "game/core/save/PersistentValue.h"
#include "game/customisation/HatCategory.h"

namespace game {

// Liberty: a privilege that pays every day for a week.
NAMED_ENUM(GiftType, Normal, Liberty, LimitActivities)
NAMED_ENUM(GiftIndicatorType, None, NEW, HOT)

// What is in a gift pack.
struct GiftReward {
  int coins = 0, reviveCount = 0, unlockCount = 0;  // free revives, stops of the map
  // Animals by id. "all_normal" makes those of the trader free, "all_animal" the rare ones too.
  std::vector<std::string> animals;
  std::vector<HatCategory> hatCategorys;
  std::vector<Area> areas;

  bool Owned() const;  // the player has all of it that one can only have once
  std::vector<RewardInfoRef> Contents() const;  // to show them
  static bool IsToken(const std::string& animal) { return animal.starts_with("all_"); }
};
RECORD(GiftReward, coins, reviveCount, unlockCount, animals, hatCategorys, areas)

// A gift pack of the Chinese editions: a row of "Kalto/Config/GiftsConfig". Its texts are shown as
// they stand there.
struct GiftModel {
  std::string giftId;  // the product
  GiftType type{};
  std::string giftName, giftDes;
  bool available = false, isRepeated = false;
  bool isBigPay = false;  // costs too much for a text message
  int userLevel = 0;      // of the player, from which on it is sold
  int orderOnGiftMenu = 0;
  GiftIndicatorType indicatorType{};
  GiftReward reward;

  bool HasCoin() const { return reward.coins > 0; }
  bool IsLevelGift() const { return userLevel > 0; }
  bool IsUnlock() const;
  CloudBool bought() const { return {"Gift" + giftId, PersistenceType::Latest}; }
};
void VisitRecord(GiftModel& model, FieldVisitor& visit);

}  // namespace game
