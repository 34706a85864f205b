/*
 * Holds the online rules for the offer after a run and the counts they are checked against. The
 * number shown today and the timer are kept under names with subscribeId, so UpdateParamByDict has
 * to run before they are used. The row of short runs lives only in this object.
 */
#include "game/store/subscriptions/SubscribeNotificationEndGame.h"

#include <nlohmann/json.hpp>

#include "game/core/EventTimer.h"
#include "game/core/KaltoNumbersUtils.h"
#include "game/missions/MissionControllerBase.h"
#include "game/missions/MissionManager.h"
#include "game/missions/MissionOfferBars.h"
#include "game/zoo/BreedingManager.h"
#include "game/zoo/ZooManager.h"

namespace game {

void SubscribeNotificationEndGame::UpdateParamByDict(const Json& dictionary) {
  OnlineDataBase::UpdateParamByDict(dictionary);
  subscribeId = TextOf((*this)["iap"]);
  // A key that is missing or null leaves the number as it was, at first the default from the
  // class.
  const auto read = [this](const char* key, int& number) {
    if (const Json& value = (*this)[key]; !value.is_null())
      number = KaltoNumbersUtils::ToInt(TextOf(value));
  };
  read("show_count", maxShowCount);
  read("interval_time", maxIntervalTime);
  read("run_metre", maxEndRunMetre);
  read("game_count", maxEndGameCount);
}

// ---- what it counts

CloudInt SubscribeNotificationEndGame::ShownToday() const {
  // Each call makes a new handle to the same saved number, so changing the returned value changes
  // what is saved.
  return {"SubscribeNotificationController_" + subscribeId, PersistenceType::Latest};
}
std::string SubscribeNotificationEndGame::Timer() const {
  return "SubscribeNotificationController_timer_" + subscribeId;
}
void SubscribeNotificationEndGame::StartEventTimer() { EventTimer::StartEventTimer(Timer()); }
void SubscribeNotificationEndGame::UpdateEndGameCount(int metre) {
  // With a limit of 800, runs of 500, 800 and 900 metres bring the count to 1, 2 and 0: exactly
  // 800 is still short.
  endGameCount = metre > maxEndRunMetre ? 0 : endGameCount + 1;
}
// Also restarts the wait. The count of short runs stays, so another short run may bring the next
// offer once the time is over.
void SubscribeNotificationEndGame::UpdateShowCount() {
  ++ShownToday();
  StartEventTimer();
}
void SubscribeNotificationEndGame::ResetCurrentShowCount() { ShownToday() = 0; }

// ---- its rules

bool SubscribeNotificationEndGame::HasRoom() const {
  constexpr int kRows = 4;
  const MissionControllerBase* missions = MissionManager::Instance()->GetActiveMissionController();
  if (!missions) return false;
  const int tracked = missions->TrackedMissionCount();
  const auto offers = MissionOfferBars::Instance()->GetOfferProposals(tracked, kRows);
  // The bar needs a free row beside missions and their offers: 2 missions and 1 offer leave one of
  // the 4, while 2 and 2 leave none.
  return tracked + static_cast<int>(offers.size()) < kRows;
}
bool SubscribeNotificationEndGame::IsCanNotification() const {
  constexpr int kLeastAnimals = 2;
  // All conditions must hold, and the first that fails ends the check. With a show_count of 2, a
  // third offer on the same day is refused; a wait of exactly interval_time is enough.
  return IsEnable() && endGameCount >= maxEndGameCount && ShownToday() < maxShowCount &&
         EventTimer::TimeSinceEvent(Timer()) >= maxIntervalTime &&
         ZooManager::Instance()->AnimalCountTotal() >= kLeastAnimals &&
         !BreedingManager::Instance()->HasSuccessfulBreeds() && HasRoom();
}

}  // namespace game
