// What is counted can be had, and what is sold is worth it, in each edition.
#include <gtest/gtest.h>

#include <algorithm>
#include <regex>
#include <set>

#include "engine/core/Localisation.h"
#include "game/core/KaltoGameUtils.h"
#include "game/core/KaltoLocalization.h"
#include "game/customisation/HatManager.h"
#include "game/events/SpecialEventBase.h"
#include "game/events/SpecialEventManager.h"
#include "game/events/SpecialEventReward.h"
#include "game/live_events/AOTDManager.h"
#include "game/offers/OfferPackInfo.h"
#include "game/progression/OnlineNpsData.h"
#include "game/progression/ZooAirshipUpgradeControllerBase.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/progression/npsManager.h"
#include "game/run/UpgradeContainer.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/run/kinds/AnimalVariantMeta.h"
#include "game/screens/MenuScreen.h"
#include "game/screens/UIController.h"
#include "game/screens/UIControllerManager.h"
#include "game/zoo/ParkManager.h"
#include "game/zoo/ZooManager.h"
#include "phone/Phone.h"
#include "tests/Lessons.h"
#include "tests/core/GameFixture.h"

namespace game {
namespace {

class Promises : public GameFixture {
 protected:
  void SetUp() override {}
  void TearDown() override {
    GameFixture::TearDown();
    phone::Phone::Restart();
    KaltoLocalization::initLocalization();
    Localisation::SetLanguage("en");
  }
  // A new player of that edition; "nodes" and "olderNodes" are groups of the global one.
  static void Play(const std::string& edition, int64_t utc = 0) {
    World::Reset();
    SettingsStore::Open("");
    SettingsStore::DeleteAll();
    DataManager::DeleteData();
    phone::Phone::Restart();
    const bool nodes = edition.ends_with("odes");
    phone::Phone::UseProfile(nodes ? "globalNodes" : edition);
    KaltoGameUtils::InitUserStatus();
    KaltoLocalization::initLocalization();
    Localisation::SetLanguage("en");     // for what a failing case says
    npsManager::onlineNpsData().Init();  // is otherwise read once
    if (nodes)
      CloudString("kalto_swrve_nps_abtest_groupId", PersistenceType::Latest) =
          edition == "nodes" ? "2" : "3";
    DataManager::SaveToDisk();
    Load();
    if (utc) {
      Clock::SetUtc(utc);
      World::LoadScene("GameScene");
      World::RunFrame(0);
      World::Destroy(World::Find("Managers/Start"));
      EndLessons();
      Pass(0.1f);
    }
    if (npsManager::IsActive()) npsManager::Instance()->Initialise();
  }
  // Has every stop or node, every home at its last level, and the common animal of each kind.
  static void Grow() {
    if (npsManager::IsActive()) npsManager::Instance()->DebugUnlockActiveNode(400);
    for (const ZooAirshipType type : {ZooAirshipType::REGULAR, ZooAirshipType::SPACE}) {
      auto* ship = ZooAirshipUpgradeManager::Instance()->GetUpgradeController(type);
      for (int i = 0; i < ship->AreaCount(); ++i) {
        if (i > 0 && type == ZooAirshipType::REGULAR) ship->UnlockedAreaIdx() = i;
        ship->UpdateAreaLevel(i, ship->GetAreaMaxUpgradeLevel(ship->ConvertIndexToArea(i)));
      }
    }
    for (AnimalMeta* kind : Kinds()) {
      for (const auto& step : kind->upgradeModifiers) kind->animalUpgrades.ApplyModifier(step);
      ZooManager::Instance()->AddIndividualAnimal(kind->GetVariants().front(), "", false);
    }
  }
  static std::vector<AnimalMeta*> Kinds() {
    const auto animals = AnimalManager::Instance();
    std::vector<AnimalMeta*> kinds;
    for (AnimalMeta* kind : animals->GetAnimalsMeta())
      if (kind->isRegularAnimal() && !animals->IsStandaloneAnimal(kind)) kinds.push_back(kind);
    return kinds;
  }
};

TEST_F(Promises, EachAnimalThatCountsRunsOneDay) {
  for (const char* edition : {"global", "china", "nodes", "olderNodes"}) {
    Play(edition);
    Grow();
    std::set<std::string> ofTheDay;
    const auto days = AOTDManager::Instance();
    days->Initialise();
    for (int i = 0; i < 300 && !npsManager::IsActive(); ++i) {
      days->OnTimeElapsed();
      if (days->ActiveAnimal()) ofTheDay.insert(days->ActiveAnimal()->id);
    }
    std::string never;
    for (AnimalMeta* kind : Kinds())
      for (AnimalVariantMeta* variant : kind->GetVariants()) {
        // With nodes neither a day nor a boss challenge brings its skins into the herd.
        const bool rests =
            npsManager::IsActive() && (variant->usedInAOTD || kind->IsBossAnimal(variant));
        if (!variant->doNotCountUnlessCaptured && variant->id != "buffaloTutorial" && !rests &&
            !ofTheDay.contains(variant->id) && !variant->ShouldBeCounted())
          never += " " + variant->id;
      }
    EXPECT_EQ(never, "") << edition;
  }
}

// Nobody must look for the last animal, baby, home or park all his life.
TEST_F(Promises, WhoHasAllOfItReadsSo) {
  for (const char* edition : {"global", "china", "nodes"}) {
    Play(edition);
    Grow();
    const auto zoo = ZooManager::Instance();
    const auto parks = ParkManager::Instance();
    AOTDManager::Instance()->Initialise();
    for (AnimalMeta* kind : AnimalManager::Instance()->GetAnimalsMeta()) {
      kind->enclosureBuilt() = true;
      zoo->SetGenusUpgradeLevel(kind->genusName, zoo->GetGenusMaxUpgradeLevel(kind->genusName));
      kind->hatRewardCount() = 9;
      for (AnimalVariantMeta* variant : kind->GetVariants()) {
        // One stays in the meadow of the lessons, the other comes and goes with a subscription.
        if (variant->id == "buffaloTutorial" || variant->id == "unicorn") continue;
        if (variant->usedInAOTD && npsManager::IsActive()) continue;  // it never comes there
        zoo->AddIndividualAnimal(variant, "mBo", true);
        variant->hasBeenBred() = !variant->IsCantBeBreed();
      }
      while (parks->CanUpgradePark(kind->area())) parks->UpgradeParkLevel(kind->area());
    }
    HatManager::Instance()->UnlockAllHat();

    UIController::Instance()->InvokeAnimation(UIController::animTriggerMenu);
    Pass(0.1f);
    MenuScreen& menu = *UIControllerManager::Instance()->menuScreen;
    menu.ShowProgress();
    int whole = 0;
    for (const Text* text : menu.object()->GetAllInChildren<Text>()) {
      const std::string& words = text->text;
      const std::string row = edition + (" " + text->object()->parent()->parent()->name());
      std::smatch numbers;
      // Animals that are paid for count among all there are, and not among the player's.
      if (std::regex_match(words, numbers,
                           std::regex("(\\d+) of (\\d+) (?!lassos|animals in the zoo).*"))) {
        EXPECT_EQ(numbers[1], numbers[2]) << row << ": " << words;
      } else if (words.ends_with("%")) {
        EXPECT_EQ(words, "100%") << row;
      }
      whole += words == "100%";
    }
    EXPECT_EQ(whole, 10) << edition;  // nine worlds and all together
  }
}

TEST_F(Promises, ANodeBringsAllTheSkinsThatItTells) {
  World::Reset();
  Templates::DropAll();  // another test shares out the skins in its own way
  Play("nodes");
  Grow();
  std::string never;
  for (const auto& node : npsManager::Instance()->nodes)
    for (const auto* variant : node->animalVariants)
      if (node->genusNames.size() == 1 &&
          !AnimalManager::Instance()->GetAnimalVariant(variant->id)->ShouldBeCounted())
        never += " " + variant->id;
  EXPECT_EQ(never, "");
}

TEST_F(Promises, AHatForTokensCanBeWornAfterwards) {
  Play("china", 1824465600);  // 25 October 2027
  const auto event = SpecialEventManager::Instance()->activeEvent;
  ASSERT_TRUE(event);
  const auto shown = HatManager::Instance()->GetHatsOrderered(true);
  for (const SpecialEventReward& reward : event->GetEventRewards())
    if (reward.hat) {
      EXPECT_TRUE(std::find(shown.begin(), shown.end(), reward.hat) != shown.end())
          << reward.hat->object()->name();
    }
}

}  // namespace
}  // namespace game
