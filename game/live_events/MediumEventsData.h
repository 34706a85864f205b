#pragma once
#include <string>
#include <vector>

#include "engine/core/Fields.h"
#include "game/core/economy/RewardInfo.h"
#include "game/core/save/PersistentValue.h"
#include "game/live_events/MediumEventsType.h"

namespace game {

// A row of "Kalto/Config/MediumEventsConfig": a kind of task. The texts have a place for the
// number.
struct MediumEventsRow {
  std::string eventId, titleKey, descKey;
  MediumEventsType mediumEventsType = MediumEventsType::None;
  int finalProgress = 0;  // how much of it; the servers name another number
};
RECORD(MediumEventsRow, eventId, titleKey, descKey, mediumEventsType, finalProgress)

// A task of the present days. Other days or another number begin it anew.
class MediumEventsData : public MediumEventsRow {
 public:
  // As the servers name it: "ride&400". The days are part of what is saved.
  MediumEventsData(const MediumEventsRow& row, const std::string& text, int target,
                   const std::string& days);

  // "few_coinsx2|badgex5": a reward, and what comes instead when the player has it already.
  void AddRewardData(const std::vector<std::string>& texts, bool isMain);
  void UpdateRewardData();  // rewardInfos: what it gives now, or has given
  std::vector<RewardInfoRef> rewardInfos;

  int Progress() const { return curProgress; }
  void UpdateEventProgress(int value);  // the caller saves
  bool IsComplete() const { return curProgress >= finalProgress; }
  bool HasRewarded() const { return hasReward; }
  bool RewardGift();  // and saves; false when it is not there to be taken

  std::string Title() const;
  std::string Desc() const;
  std::string ProgressDesc() const;
  std::string statisticsId;  // for reports

 private:
  std::vector<RewardInfoRef> rewardMainInfos, rewardRpInfos;
  CloudBool hasReward;
  CloudInt curProgress;
  CloudString saveRewardList;  // goods that were given: "few_coins|badge"
};

}  // namespace game
