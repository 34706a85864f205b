#pragma once
#include <deque>
#include <optional>
#include <utility>

#include "game/core/Singleton.h"
#include "game/core/save/PersistentValue.h"

namespace game {

struct EventData;

// Shows the windows that open by themselves in the zoo, one after another: what each transition
// queues, once the airship has arrived.
//
// A queued routine either opens its window, or, with nothing to show, calls ContinuePopupExecute at
// once. What stands in `Windows` calls it when it closes; what opens another screen has to do so
// itself, or holds up the rest until the next arrival.
class UIPopupManager : public KaltoSingleton<UIPopupManager> {
  COMPONENT(UIPopupManager, KaltoSingleton<UIPopupManager>)
 public:
  void EnqueuePopupExecuteQueue(Routine routine);
  void ContinuePopupExecute();        // the next one
  void ResumeContinuePopupExecute();  // goes on after IsSkipCurrentPopup
  void PopupQueueExecute();           // begins, unless new animals have to be welcomed first
  void ClearUIPopupQueue();
  void StopPopup();            // also the one that is on its way
  static bool IsZooInFront();  // with all its buttons: what opens by itself, or leads on, may begin

  // ---- one stay in the zoo, from ride to ride: what else there is to tell waits for the next
  void CountWindow() { ++windowsInStay_; }
  bool MayTellMore() const { return windowsInStay_ < kWindowsInStay; }
  bool MayOffer() const { return windowsInStay_ == 0; }  // news are enough
  void CountLesson() { hadLesson_ = true; }
  bool MayTeach() const { return !hadLesson_; }
  bool IsFirstStop() { return !std::exchange(hadStop_, true); }  // that the airship has flown on to

  // ---- the game manager tells what happens
  void OnGameToZooTransition();
  void OnZooToZooTransition();
  void OnZooToGame();
  void OnGameStartTransition();

  void CheckAndResetData(bool saveData);  // a new day counts afresh
  void UpdateGameToZooCount();

  bool IsSkipCurrentPopup = false;      // a window of the queue has opened another screen
  bool IsIngoreGameToZooPopup = false;  // the coming return shows none

 protected:
  void OnCreate() override;
  void OnDestroy() override;

 private:
  void OnListener(const EventData* data);
  void FollowTime();
  Routine WaitAndStart(Routine popup);
  Routine PickOffer();  // one at most

  static constexpr int kWindowsInStay = 3;

  std::deque<Routine> _uiExePopQueue;
  Routine next_;  // waits for the airship
  CloudInt _currentDay{"UIPopupManager_currentDay", PersistenceType::HighestAndLatest,
                       Merged::ByLocalDay};
  CloudInt _perDayGameToZooCount{"UIPopupManager_perDayGameToZooCount",
                                 PersistenceType::HighestAndLatest, Merged::ByLocalDay};
  int64_t readIn_ = 0;  // the quarter of an hour in which the publisher's texts were read last
  bool airTransitionInFinsh = false;
  int windowsInStay_ = 0;
  bool hadLesson_ = false, hadStop_ = false;
};

}  // namespace game
