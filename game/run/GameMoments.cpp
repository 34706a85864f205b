#include "game/run/GameMoments.h"

#include <algorithm>

#include "game/ads_analytics/AdManager.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/core/KaltoLocalization.h"
#include "game/core/economy/EnergyManager.h"
#include "game/events/SpecialEventManager.h"
#include "game/live_events/AOTDManager.h"
#include "game/live_events/DailyEventManager.h"
#include "game/live_events/MiniDailyEventManager.h"
#include "game/live_events/SpecialBossManager.h"
#include "game/missions/MissionManager.h"
#include "game/offers/TraderManager.h"
#include "game/platform/AntiAddictionManager.h"
#include "game/platform/ChinaShareUIManager.h"
#include "game/progression/BoostedRunManager.h"
#include "game/run/Player.h"
#include "game/run/PlayerProximity.h"
#include "game/screens/UIController.h"
#include "game/screens/UIPopupManager.h"
#include "game/screens/Windows.h"
#include "game/zoo/BreedingManager.h"

namespace game {
namespace {

struct MomentLine {
  std::vector<GameMoment> moments;
  GameMoments::Line line;
};

template <class T>
void CallManager(void (T::*operation)()) {
  (T::Instance().operator->()->*operation)();
}
template <auto Operation>
void Call() {
  CallManager(Operation);
}

// Later lines may count on what earlier ones have done.
const std::vector<MomentLine>& AllMomentLines() {
  using enum GameMoment;
  static const std::vector<MomentLine> lines = {
      {{ZooAfterRun, ZooOfOtherAirship, RunFromZooLoads, RunFromRunLoads, RunAgain},
       Call<&Windows::CloseAll>},

      // ---- the zoo
      {{ZooAfterRun}, Call<&Player::OnZooTransition>},
      {{ZooAtStart, ZooAfterRun}, Call<&SpecialEventManager::OnZooTransition>},
      {{ZooAtStart, ZooAfterRun}, Call<&BreedingManager::OnZooTransition>},
      {{ZooAtStart, ZooAfterRun}, Call<&DailyEventManager::OnZooTransition>},
      {{ZooAtStart, ZooAfterRun}, Call<&AOTDManager::OnZooTransition>},
      {{ZooAtStart, ZooAfterRun}, Call<&TraderManager::OnZooTransition>},
      {{ZooAtStart, ZooAfterRun, ZooOfOtherAirship}, Call<&EnergyManager::OnZooTransition>},
      {{ZooAtStart, ZooAfterRun, ZooOfOtherAirship}, Call<&UIController::OnZooTransition>},
      {{ZooOfOtherAirship}, Call<&TraderManager::OnZooTransition>},
      {{ZooAtStart, ZooAfterRun}, Call<&ZooAirshipManager::OnZooTransition>},

      {{ArrivedAfterRun}, [] { AntiAddictionManager::Instance()->PopupAntiAddictionUI(false); }},
      {{ArrivedAfterRun}, Call<&UIPopupManager::OnGameToZooTransition>},
      {{ArrivedAtOtherAirship}, Call<&UIPopupManager::OnZooToZooTransition>},

      // ---- a run
      {{RunFromZooLoads, RunFromRunLoads}, Call<&SpecialEventManager::OnGameTransition>},
      {{RunFromZooLoads, RunFromRunLoads}, Call<&UIController::OnGameTransition>},
      {{RunFromZooLoads}, Call<&BoostedRunManager::OnZooToGame>},
      {{RunFromZooLoads, RunFromRunLoads}, Call<&SpecialBossManager::OnGameTransition>},
      {{RunFromZooLoads}, Call<&UIPopupManager::OnZooToGame>},

      {{RunFromZooReady, RunFromRunReady}, Call<&BreedingManager::OnGameTransition>},
      // It asks the animals of the new world how much energy they save.
      {{RunFromZooReady, RunFromRunReady}, Call<&EnergyManager::OnGameTransition>},

      {{RunShown}, Call<&SpecialEventManager::ShowGameUI>},
      {{RunShown}, Call<&SpecialBossManager::ShowGameUI>},
      {{RunHidden}, Call<&SpecialEventManager::HideGameUI>},
      {{RunHidden}, Call<&SpecialBossManager::HideGameUI>},

      {{RunBegins}, Call<&UIController::OnGameBegin>},
      {{RunBegins}, Call<&AdManager::OnGameBegin>},
      {{RunBegins}, Call<&MissionManager::StartRun>},
      {{RunBegins}, Call<&MiniDailyEventManager::OnGameBegin>},

      {{RunAgain}, Call<&SpecialEventManager::OnGameRetry>},
      {{RunAgain}, Call<&SpecialBossManager::OnGameRetry>},
      {{RunAgain}, Call<&BreedingManager::OnGameRetry>},
      {{RunAgain}, Call<&PlayerProximity::Retry>},
      {{RunAgain}, Call<&UIController::Retry>},

      {{RunEnds}, Call<&SpecialEventManager::OnGameEnd>},
      {{RunEnds}, Call<&EnergyManager::OnGameEnd>},
      {{RunEnds}, Call<&BreedingManager::OnGameEnd>},
      {{RunEnds},
       [] {
         if (KaltoLocalization::IsChinaChannel()) ChinaShareUIManager::Instance()->checkShow();
       }},
  };
  return lines;
}

}  // namespace

std::vector<GameMoments::Line> GameMoments::LinesOf(GameMoment moment) {
  std::vector<Line> lines;
  for (const MomentLine& l : AllMomentLines())
    if (std::find(l.moments.begin(), l.moments.end(), moment) != l.moments.end())
      lines.push_back(l.line);
  return lines;
}

void GameMoments::Tell(GameMoment moment) {
  for (const Line line : LinesOf(moment)) line();
}

}  // namespace game
