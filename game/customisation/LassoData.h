#pragma once
#include <memory>
#include <string>
#include <vector>

#include "game/core/LazySprite.h"
#include "game/customisation/LassoLocalData.h"
#include "game/customisation/LassoSkillData.h"
#include "game/events/EventType.h"

namespace game {

// Where a lasso is to be had that is neither sold nor earned.
NAMED_ENUM(JumpToUI, None, VIP, Subscribe, ActivityToTag, SpecialEvent)

// A price in coins for some tries.
struct LassoCoinExchangeTimesData {
  std::string coinId;
  int coinNumber = 0, tryTimes = 0;
};
RECORD(LassoCoinExchangeTimesData, coinId, coinNumber, tryTimes)

// A skill as a lasso's row names it. Without a value it has that of the one before.
struct LassoSkillItem {
  std::string skillID;
  std::string value;
  Area area = Area::None;
  std::string areaKey;
};
RECORD(LassoSkillItem, skillID, value, area, areaKey)

// What is known of one lasso: a row of "Kalto/Config/Lasso", and what the player has of it.
class LassoData {
 public:
  // The rows of a table with what their cells mean; `catalog` has the skills.
  static std::vector<std::shared_ptr<LassoData>> Load(const std::vector<LassoSkillData>& catalog);

  bool IsUnlockLasso() const { return lassoLocalData->isUnlock; }
  bool IsHasTryTimes() const { return lassoLocalData->TriesLeft() > 0; }
  bool IsEquipped() const;
  bool IsContainEvenyType(EventType type) const;
  bool IsShow() const;                         // one of an event: while that is on, or if owned
  const LassoSkillData* GetAreaSkill() const;  // the first that is bound to a world; null: none
  int GetExchangeTimesCD(int step) const;      // seconds
  SpriteRef GetExchangeSprite() const { return imagePath.Get(); }
  std::string GetLasssSkillsDec() const;        // what it can do, a line each, in colour
  std::vector<std::string> SkillTexts() const;  // the same without colours
  int CompareTo(const LassoData& other) const;  // -1, 0, 1: owned ones first, then common ones

  std::string id;
  bool isOpen = false;
  bool isOwned = false;  // from the start
  int rarity = 0;
  std::string lassoName;  // the key of its text
  std::vector<EventType> eventTypes;
  std::string purchaseId, salePurchaseId;  // products; the second while its pack is on sale
  std::vector<LassoCoinExchangeTimesData> coinExchangeTimesDatas;
  int videoExchangeTimes = 0;        // tries for a video; 0: none
  std::vector<int> exchangeTimesCD;  // seconds until the next offer, by how many there were today
  JumpToUI jumpToUI = JumpToUI::None;
  bool isFreeGet = false;
  int freeGetTryTimes = 0;  // runs after which it is the player's; 0: never
  std::vector<LassoSkillItem> skills;
  std::string lassoModelPath, lassoRangeModelPath;  // object templates
  std::string lassoActivityDecKey;                  // names where it is to be had
  std::string lassoColor;                           // of its name
  int specialEventCost = 0;                         // tokens
  LazySprite imagePath;

  std::vector<LassoSkillData> lassoSkillDatas;  // the rarest first
  std::shared_ptr<LassoLocalData> lassoLocalData;
  bool isAddLassoSkill = false;  // its skills are in force
};
RECORD(LassoData, id, isOpen, isOwned, rarity, lassoName, eventTypes, purchaseId, salePurchaseId,
       coinExchangeTimesDatas, videoExchangeTimes, exchangeTimesCD, jumpToUI, isFreeGet,
       freeGetTryTimes, skills, lassoModelPath, lassoRangeModelPath, lassoActivityDecKey,
       lassoColor, specialEventCost, imagePath)

}  // namespace game
