#include <regex>

#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/core/EventTimer.h"
#include "game/core/GamePrefabsLoader.h"
#include "game/core/save/Cloud.h"
#include "game/customisation/LassoConstant.h"
#include "game/customisation/LassoData.h"
#include "game/customisation/LassoGetTryTimesUI.h"
#include "game/customisation/LassoLocalData.h"
#include "game/customisation/LassoManager.h"
#include "game/daily_rewards/DailyGiftManager.h"
#include "game/daily_rewards/DailyGiftUI.h"
#include "game/daily_rewards/LuckyDrawMainUI.h"
#include "game/daily_rewards/LuckyDrawManager.h"
#include "game/live_events/SpecialBossManager.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/run/kinds/AnimalVariantMeta.h"
#include "game/screens/UIController.h"
#include "tests/core/GameFixture.h"

namespace game {
namespace {

class PagesAtMidnight : public GameFixture {
 protected:
  // What there is each day has been used up. Midnight comes in some seconds.
  static void UseUp(int midnight) {
    for (const auto& boss : SpecialBossManager::Instance()->specialBossDatas())
      while (boss->HasEnoughChallengeCount()) boss->UsePlayTimes();
    DailyGiftManager::Instance()->UpdateDailyGiftData();  // its week begins
    LuckyDrawManager::Instance()->GameData.EveryDayFreeObtainNumber = 1;
    CloudInt("DailyGiftTodayVideoCount", PersistenceType::Latest) = 3;
    CloudInt("DailyGiftOneDayCooldownTime", PersistenceType::Latest) = midnight;
    Lasso().lassoLocalData->curDayVideoCDIndex = 2;
    EventTimer::StartEventTimer(Lasso().id + LassoConstant::Lasso_VideoCD_Start);
    for (auto& [coin, paid] : Lasso().lassoLocalData->LassoCoinExchangeTimesDic) {
      paid = 2;
      EventTimer::StartEventTimer(Lasso().id + coin + LassoConstant::Lasso_CoinCD_Start);
    }
  }
  static LassoData& Lasso() { return *LassoManager::Instance()->GetLassoData("lasso1003"); }

  // Its words and buttons, without the time that is left.
  static std::vector<std::string> See(const SceneObject& page) {
    static const std::regex time("[0-9]+[dhms] ?|[0-9]+:[0-9:]+");
    std::vector<std::string> seen;
    for (const Text* text : page.GetAllInChildren<Text>())
      if (text->object()->activeInHierarchy())
        seen.push_back(std::regex_replace(text->text, time, ""));
    for (const Button* button : page.GetAllInChildren<Button>())
      if (button->object()->activeInHierarchy())
        seen.push_back(button->object()->name() + (button->interactable ? "" : ", grey"));
    std::sort(seen.begin(), seen.end());
    return seen;
  }
};

TEST_F(PagesAtMidnight, ShowWhatIsSeenWhenTheyAreOpenedAnew) {
  const std::pair<const char*, SceneObject* (*)()> pages[] = {
      {"videos",
       [] {
         DailyGiftManager::Instance()->UpdateDailyGiftData();
         DailyGiftManager::Instance()->ShowPage();
         return World::FindFirst<DailyGiftUI>()->object();
       }},
      {"bosses",
       [] {
         for (const auto& boss : SpecialBossManager::Instance()->specialBossDatas())
           boss->animalVariant()->baseAnimalMeta()->hasZooSlot() = true;
         return GamePrefabsLoader::LoadUiPrefabs("SpecialBoss/NewUI/BossMainUI",
                                                 UIController::Instance()->uiAnim->transform());
       }},
      {"wheel",
       [] {
         LuckyDrawMainUI* wheel = LuckyDrawManager::Instance()->LuckyDrawSystemUIControl();
         wheel->OpenLuckyDraw();
         return wheel->object();
       }},
      {"lasso", [] {
         LassoManager::Instance()->getTryTimesUI()->ShowFor(Lasso());
         return LassoManager::Instance()->getTryTimesUI()->object();
       }}};
  int midnight = EventTimer::GetSeconds("20270311", "yyyyMMdd");
  for (const auto& [name, open] : pages) {
    midnight += 7 * 86400;
    SettingsStore::DeleteAll();
    SaveLessonsDone();
    startsAt = midnight - 20;
    Load();
    UseUp(midnight);
    const SceneObject* page = open();
    Pass(2);
    const auto before = See(*page);
    Clock::SetUtc(midnight + 5);
    Pass(5);
    const auto stayed = See(*page);
    EXPECT_NE(stayed, before) << name;
    startsAt = midnight + 10;
    Load();
    page = open();
    Pass(5);
    EXPECT_EQ(stayed, See(*page)) << name;
  }
}

}  // namespace
}  // namespace game
