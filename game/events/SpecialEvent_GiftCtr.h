#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/events/SpecialEventGiftData.h"

namespace game {

// The bundles that an event sells.
class SpecialEvent_GiftCtr : public Component {
  COMPONENT(SpecialEvent_GiftCtr, Component)
 public:
  void Init();
  // Gives what was paid for, by the product's or the gift's id. False: no gift of this event.
  bool GiveReward(const std::string& purchaseId);
  // The same for a product of an event that is over by now.
  static bool GiveRewardOfAnyEvent(const std::string& purchaseId);
  bool Buy(SpecialEventGiftData& gift);  // for coins or badges; false, and said: too few
  void ClearLimitEveryDayData();         // a new day; the caller saves
  bool IsContainPurchaseType(SpecialEventGiftPurchaseType type) const;
  const std::vector<std::unique_ptr<SpecialEventGiftData>>& gifts() const {
    return specialEventGiftDatas;
  }

 private:
  static void Give(SpecialEventGiftData& gift);  // all at once, in one save
  Routine Present(SpecialEventGiftData* gift);

  std::string tables;  // "Christmas" stands for the table ChristmasGifts
  std::string year;    // see SpecialEventGiftData
  std::vector<std::unique_ptr<SpecialEventGiftData>> specialEventGiftDatas;
  std::vector<SpecialEventGiftPurchaseType> specialEventGiftPurchaseTypes;  // sold at present
};

}  // namespace game
