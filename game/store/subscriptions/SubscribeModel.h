#pragma once
#include <string>
#include <utility>
#include <vector>

#include "engine/core/Fields.h"
#include "engine/core/Math.h"
#include "game/core/LazySprite.h"
#include "game/core/TimeManager.h"
#include "game/core/save/PersistentValue.h"
#include "game/store/subscriptions/SubscribeAddModel.h"
#include "game/store/subscriptions/SubscribeRewardItemData.h"

namespace game {

// A line of "Kalto/Config/Subscribe".
struct SubscribeRow {
  std::string subscribeId;  // as a product
  int index = -1;           // its place among the others
  std::string titleKey, descKey;
  bool enable = false;
  bool isNeedNewUi = false;    // only for the screen of its own, not for the store's list
  std::string ktplayDeepLink;  // its film in the players' forum
  std::string uiAction;        // what plays when its page opens, a template below UiAction
  LazySprite image;
  std::string notifyDesc;
  std::string subscribeNoteDesc, subscribeNoteParamDesc;  // the second fills the first
  std::vector<LazySprite> imageList;
  std::string baseAnimalId;     // the epic animal that it lends
  std::string upgradeAnimalId;  // takes its place if the player owns it anyway

  // The benefits, by their names in SubscribePlusType: Replace|50 or Combine|few_coins.
  using Benefit = std::vector<std::string>;
  Benefit CoinPackage, UpgradeMapCost, UpgradeEnclosureCost, TicketCostOnCruise, RareAnimalRadio,
      CatureAnimalTime, AddBreedingItem, ReviveEveryGame, NoWaitRefreshMission, TicketCostRadio;

  std::string rewardType;  // which items its page shows
  Color itemBackGroundColor{1};
  int addIconPositionIdentification = 1;  // -1: the plus signs stand on the other side
};
RECORD(SubscribeRow, subscribeId, index, titleKey, descKey, enable, isNeedNewUi, ktplayDeepLink,
       uiAction, image, notifyDesc, subscribeNoteDesc, subscribeNoteParamDesc, imageList,
       baseAnimalId, upgradeAnimalId, CoinPackage, UpgradeMapCost, UpgradeEnclosureCost,
       TicketCostOnCruise, RareAnimalRadio, CatureAnimalTime, AddBreedingItem, ReviveEveryGame,
       NoWaitRefreshMission, TicketCostRadio, rewardType, itemBackGroundColor,
       addIconPositionIdentification)

// A subscription that the player can have, and its present period.
struct SubscribeModel : SubscribeRow {
  static constexpr int kWeek = TimeManager::Week;  // a period
  explicit SubscribeModel(const SubscribeRow& row);

  bool IsSupoortAddType(SubscribePlusType type) const { return Find(type); }
  bool IsAddType(SubscribePlusType type, SubscribeAddType addType) const;
  int GetAddValueByType(SubscribePlusType type) const;  // 0 without it
  int GetCoinPackValue() const;                         // coins of each period

  // In the player's words. It also says that the player has its animal already: then a finer one
  // comes.
  std::string Describe(const std::string& price) const;

  // On the player's own clock; below 0 once it is over.
  int SecondsLeft() const;

  // What players are told that it brings. With the node progression that is less.
  std::vector<SubscribeRewardItemData> ShownItems() const;
  std::vector<std::pair<SubscribePlusType, SubscribeAddModel>> ShownBenefits() const;

  std::vector<std::pair<SubscribePlusType, SubscribeAddModel>> subscribeAddDict;
  std::vector<SubscribeRewardItemData> rewardItemDatas;

  CloudDouble expitessTimeS;   // seconds that the period lasts
  CloudDouble purchaseDateMs;  // its beginning, since 1970
  std::string timerKey;        // the timer that runs since then

 private:
  const SubscribeAddModel* Find(SubscribePlusType type) const;
};

// All that are on offer, in their order.
std::vector<SubscribeModel> ReadSubscriptions();

}  // namespace game
