#include "engine/ui/Button.h"
#include "game/daily_rewards/LuckyDrawManager.h"
#include "game/debug/BossMissionDebugUI.h"
#include "game/debug/DebugOption.h"
#include "game/debug/SROptions.h"
#include "game/missions/BossMissionManager.h"
#include "game/missions/MissionControllerBase.h"
#include "game/missions/MissionManager.h"
#include "game/platform/KaltoSDKManager.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/run/kinds/AnimalVariantMeta.h"
#include "game/screens/Windows.h"
#include "game/zoo/ZooManager.h"
#include "tests/run/TheGame.h"

namespace game {
namespace {

class DebugOptions : public TheGame {
 protected:
  DebugOptions() {  // what a developer has set outlives the scene
    static const SROptions asPlayersHaveThem = SROptions::Current();
    SROptions::Current() = asPlayersHaveThem;
  }
  void SetUp() override {
    TheGame::SetUp();
    ASSERT_TRUE(Within(10, InZoo));
  }
  static void Set(const char* name, const char* value) {
    EXPECT_TRUE(SROptions::Find(name)->write(value)) << name << " " << value;
  }
  static std::string Get(const char* name) { return SROptions::Find(name)->read(); }
  static void Do(const char* name) { SROptions::Find(name)->run(); }

  // As a developer does it: category, then line.
  static void Press(const DebugCategory& category, const DebugOption& action) {
    Windows::Instance()->Open("DebugConsole");
    SceneObject* place = Windows::Instance()->object()->Find(
        "DebugConsole/Card/Body/List/Viewport/Content/" + category.name);
    SceneObject* lines = place->Find("Lines");
    if (!lines->activeSelf()) place->Find("Head")->Get<Button>()->Click();
    lines->Find(action.name)->Get<Button>()->Click();
  }
  static std::string Errors() {
    std::string all;
    for (const auto& [text, count] : Log::Counts(LogLevel::Error))
      if (!text.starts_with("id = ")) all += text + "\n";
    return all;
  }
};

// Two tests, so that they can run at the same time.
class EveryAction : public DebugOptions, public testing::WithParamInterface<bool> {};
INSTANTIATE_TEST_SUITE_P(Debug, EveryAction, testing::Bool(), [](const auto& isRiding) {
  return isRiding.param ? "DuringARide" : "InTheZoo";
});

TEST_P(EveryAction, LeavesAGameThatGoesOn) {
  const bool isRiding = GetParam();
  for (const DebugCategory& category : SROptions::Categories())
    for (const DebugOption& action : category.options) {
      if (!action.run) continue;
      SCOPED_TRACE(action.name);
      SetUp();
      if (isRiding) {
        gm->TransitionZooToGame();
        ASSERT_TRUE(Within(30, Riding));
      }
      Press(category, action);
      Frames(90);
      Windows::Instance()->CloseAll();
      if (isRiding && GM::Instance()->gameState != GameState::Zoo)
        GM::Instance()->TransitionGameToZoo();
      EXPECT_TRUE(Within(30, [] {
        if (Windows::Instance())
          Windows::Instance()->CloseAll();  // news that stands before the title
        return InZoo();
      }));
      EXPECT_EQ(Errors(), "");
    }
}

TEST_F(DebugOptions, WithoutThePanelTheGameIsAsPlayersHaveIt) {
  const SROptions& own = SROptions::Current();
  EXPECT_FLOAT_EQ(own.speedInfluence, 0.35f);
  EXPECT_FLOAT_EQ(own.centeringSpeed, 1);
  EXPECT_FLOAT_EQ(own.centeringExponent, 1.5f);
  EXPECT_FALSE(own.IsInvincible || own.useTouchDelta || own.IsOpenVipDesc);
  EXPECT_TRUE(own.checkRequirement);
  EXPECT_EQ(own.AppointBossion(), -1);
  EXPECT_FALSE(Windows::Instance()->object()->Find("DebugTab"));

  const int usual = ZooManager::Instance()->GetCruiseLength();
  EXPECT_NE(usual, own.VisitTime);
  Set("isDebugOpenBusiness", "1");
  EXPECT_EQ(ZooManager::Instance()->GetCruiseLength(), own.VisitTime);
  Set("isDebugOpenBusiness", "0");
  EXPECT_EQ(ZooManager::Instance()->GetCruiseLength(), usual);
}

TEST_F(DebugOptions, OpenForWholeEntriesOfTheListOnly) {
  const struct {
    const char *list, *id;
    bool listed;
  } cases[] = {{"5123", "12", false},    {"12", "12", true}, {"512,12;7", "12", true},
               {"ab-12 x", "12", false}, {"12", "", false},  {"", "12", false}};
  for (const auto& c : cases)
    EXPECT_EQ(KaltoSDKManager::IsListed(c.list, c.id), c.listed) << c.list << " " << c.id;
}

TEST_F(DebugOptions, ActOnceForEachValue) {
  const int draws = LuckyDrawManager::Instance()->GetRemainCount();
  Set("EveryDayNumber", "5");
  Set("EveryDayNumber", "5");
  EXPECT_EQ(LuckyDrawManager::Instance()->GetRemainCount(), draws + 10);
  EXPECT_FALSE(SROptions::Find("EveryDayNumber")->write("five"));
  EXPECT_EQ(LuckyDrawManager::Instance()->GetRemainCount(), draws + 10);
  Set("ABGroupValue", "9");
  EXPECT_EQ(Get("ABGroupValue"), "5");
}

TEST_F(DebugOptions, AnAppointedBossAlwaysComes) {
  const auto manager = BossMissionManager::Instance();
  const int count = static_cast<int>(manager->bossMissions.size());
  SROptions::Current().SetAppointBossion(count);
  EXPECT_EQ(Get("AppointBossion"), "-1");

  Do("OpenBossMissionDebugUI");
  Do("OpenBossMissionDebugUI");
  EXPECT_EQ(World::FindAll<BossMissionDebugUI>().size(), 1u);
  BossMissionDebugUI* panel = World::FindFirst<BossMissionDebugUI>();
  panel->OnRightClick();
  panel->OnActiveClick();
  for (int i = 0; i < 5; ++i) EXPECT_EQ(manager->ChooseRandomBossMission(), 10001);
  Set("AppointBossion", "-1");
  EXPECT_EQ(Get("AppointBossion"), "1");
}

TEST_F(DebugOptions, ATriedSkinComesFromTheStartUntilItIsRestored) {
  AnimalMeta* kind = AnimalManager::Instance()->GetAnimalMeta(GenusName::rhino);
  const std::vector<AnimalVariantMeta*> variants = kind->GetVariants();
  AnimalVariantMeta& last = *variants.back();
  const float chance = last.modifiedSpawnChance(), from = last.minDistToSpawn;
  Set("Animal", "rhino");
  Set("AnimalId", "15");
  for (int i = 0; i < 2; ++i) {
    Do("Apply");
    EXPECT_EQ(Get("AnimalId"), std::to_string(variants.size() - 1));
    EXPECT_EQ(last.modifiedSpawnChance(), 2000);
    EXPECT_EQ(last.minDistToSpawn, -200);
  }
  Do("Restore");
  EXPECT_EQ(last.modifiedSpawnChance(), chance);
  EXPECT_EQ(last.minDistToSpawn, from);
}

TEST_F(DebugOptions, InTheZooOnlyAllMissionsCanBeCompleted) {
  MissionControllerBase* missions = MissionManager::Instance()->GetActiveMissionController();
  for (int i = 0; i < 2; ++i) ASSERT_TRUE(missions->TrackMission(-1, false));
  const auto active = [&] {
    int count = 0;
    for (const auto& mission : missions->trackedMissions)
      count += mission->missionInstance->status == MissionStatus::active;
    return count;
  };
  const int before = active();
  ASSERT_GT(before, 0);
  Do("CompleteSingleMission");
  EXPECT_EQ(active(), before);
  Do("CompleteAllMissions");
  EXPECT_EQ(active(), 0);
}

}  // namespace
}  // namespace game
