#pragma once
#include <map>
#include <string>

#include "game/core/save/PersistentValue.h"

namespace game {

// What the player has of one lasso.
struct LassoLocalData {
  explicit LassoLocalData(const std::string& lasso)
      : playedTimes(lasso + "PlayedTimes", PersistenceType::HighestAndLatest, Merged::BySum),
        ownedTimes(lasso + "OwnedTimes", PersistenceType::HighestAndLatest, Merged::BySum),
        isUnlock(lasso + "IsUnlock", PersistenceType::HighestAndLatest),
        curDayVideoCDIndex(lasso + "CurDayVideoCDIndex", PersistenceType::HighestAndLatest,
                           Merged::ByDay) {}
  int TriesLeft() const { return std::max(ownedTimes - playedTimes, 0); }
  void ClearCDIndexData();  // a new day

  CloudInt playedTimes;                                       // tries used
  CloudInt ownedTimes;                                        // tries got
  CloudBool isUnlock;                                         // owned for good
  CloudInt curDayVideoCDIndex;                                // videos watched for it today
  std::map<std::string, CloudInt> LassoCoinExchangeTimesDic;  // by price: how often paid today
};

}  // namespace game
