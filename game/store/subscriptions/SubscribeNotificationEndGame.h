#pragma once
#include <string>

#include "game/core/online/OnlineDataBase.h"
#include "game/core/save/PersistentValue.h"

namespace game {

// When the results of a run may speak of a subscription: after some short runs, and not too often.
//   {"open": "on", "iap": "iap_subscribe_unicorn", "show_count": 2, "interval_time": 120,
//    "run_metre": 800, "game_count": 2}
class SubscribeNotificationEndGame : public OnlineDataBase {
 public:
  void UpdateParamByDict(const Json& dictionary) override;
  bool IsCanNotification() const;
  void UpdateEndGameCount(int metre);  // a run has ended
  void StartEventTimer();              // the wait begins anew
  void UpdateShowCount();              // it was shown
  void ResetCurrentShowCount();        // a new day

  std::string subscribeId;
  int maxShowCount = 2;       // a day
  int maxIntervalTime = 120;  // seconds between two of them
  int maxEndRunMetre = 800;   // a longer run is none of the short ones
  int maxEndGameCount = 2;    // short runs, one after another

 private:
  CloudInt ShownToday() const;
  std::string Timer() const;
  bool HasRoom() const;
  int endGameCount = 0;  // short runs so far
};

}  // namespace game
