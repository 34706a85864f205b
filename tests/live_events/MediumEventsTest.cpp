#include "engine/app/SettingsStore.h"
#include "engine/core/Localisation.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/economy/EconomyManager.h"
#include "game/core/economy/EnergyManager.h"
#include "game/core/online/OnlineParameter.h"
#include "game/core/save/Cloud.h"
#include "game/core/save/DataManager.h"
#include "game/core/save/KaltoPrefs.h"
#include "game/customisation/BadgeManager.h"
#include "game/live_events/MediumEventsKey.h"
#include "game/live_events/MediumEventsManager.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalVariantMeta.h"
#include "game/zoo/ZooManager.h"
#include "phone/Phone.h"
#include "tests/core/GameFixture.h"

namespace game {
namespace {

class MediumEvents : public GameFixture {
 protected:
  static Ref<MediumEventsManager> tasks() { return MediumEventsManager::Instance(); }
  void LoadWith(const char* events, const char* start = "20200101") {
    phone::Phone::Change().onlineParameters["Medium_Events"] = {{"open", "on"},
                                                                {"region", "global"},
                                                                {"start_time", start},
                                                                {"end_time", "20371231"},
                                                                {"events", Json::parse(events)}};
    Load();
  }
  static std::string Rewards(MediumEventsData& event) {
    event.UpdateRewardData();
    std::string text;
    for (const RewardInfoRef& reward : event.rewardInfos)
      text += reward->GoodsId + " " + reward->GetRewardsDesc() + ";";
    return text;
  }
};

TEST_F(MediumEvents, OnePaymentCountsForEveryTask) {
  LoadWith(R"([{"event": "spend&20000"}, {"event": "spend&5000", "rewards": "badgex4"}])");
  EconomyManager::Instance()->EarnMoney(7000, "test", "", false, false);
  EconomyManager::Instance()->MakePayment(6000, "test", "", false);
  ASSERT_EQ(tasks()->events.size(), 2);
  MediumEventsData &first = tasks()->events[0], &second = tasks()->events[1];
  EXPECT_EQ(first.Progress(), 5000);
  EXPECT_EQ(second.Progress(), 6000);
  EXPECT_TRUE(tasks()->IsCanReward());

  const int badges = BadgeManager::Instance()->BadgeCount();
  tasks()->DoReward(&second);  // not finished
  tasks()->DoReward(&first);
  EXPECT_FALSE(tasks()->IsCanReward());
  EXPECT_EQ(BadgeManager::Instance()->BadgeCount(), badges + 4);
  EXPECT_EQ(tasks()->events[1].Progress(), 5000) << "what is done goes to the end";
  tasks()->DoReward(&tasks()->events[1]);  // once only
  EXPECT_EQ(BadgeManager::Instance()->BadgeCount(), badges + 4);
}

TEST_F(MediumEvents, AnUnknownTaskIsLeftOutButCounted) {
  LoadWith(
      R"([{"event": "swim&5"}, "run&7", {"event": "run"}, {"event": "run&30"}, {"event": "ride&20"}])");
  ASSERT_EQ(tasks()->events.size(), 2);
  EXPECT_EQ(tasks()->events[0].statisticsId, "mission_3_complete");
  EXPECT_EQ(tasks()->events[1].statisticsId, "mission_2_complete");
  tasks()->UpdateEventProgress(MediumEventsType::Run, -5, true);
  EXPECT_EQ(tasks()->events[1].Progress(), 0);
}

TEST_F(MediumEvents, AnAnimalThatThePlayerHasIsReplaced) {
  LoadWith(R"([{"event": "run&30", "rewards": "zebra5|badgex3&lucky_ticketx2&nothing"}])");
  MediumEventsData& task = tasks()->events[0];
  EXPECT_EQ(Rewards(task), "zebra5 " + Localisation::Term("zebra5Name") + ";lucky_ticket x2;");
  ZooManager::Instance()->Debug_AddIndividualAnimal(
      AnimalManager::Instance()->GetAnimalVariant("zebra5"));
  EXPECT_EQ(Rewards(task), "badge x3;lucky_ticket x2;");
  tasks()->UpdateEventProgress(MediumEventsType::Run, 30, true);
  tasks()->DoReward(&task);
  EXPECT_EQ(Rewards(task), "badge x3;lucky_ticket x2;");
}

TEST_F(MediumEvents, APartOfAPackIsAReward) {
  LoadWith(R"([{"event": "run&30", "rewards": "few_energysx0.5"}])");
  EXPECT_EQ(Rewards(tasks()->events[0]),
            fmt::format("few_energys x{};", EnergyManager::GetEnergyValue("few_energys") / 2));
  LoadWith(R"([{"event": "run&31", "rewards": "few_energysx0.5|lucky_ticketx1"}])");
  EXPECT_EQ(Rewards(tasks()->events[0]), "lucky_ticket x1;") << "there is no space airship yet";
}

TEST_F(MediumEvents, WhatWasFinishedWaitsUntilItIsTaken) {
  const char* events =
      R"([{"event": "run&30", "rewards": "badgex3"}, {"event": "run&99", "rewards": "badgex9"}])";
  LoadWith(events);
  tasks()->UpdateEventProgress(MediumEventsType::Run, 40, true);
  for (const char* week : {"20200108", "20200115"}) {
    LoadWith(events, week);
    ASSERT_EQ(tasks()->events.size(), 3) << week;
    EXPECT_TRUE(tasks()->IsCanReward());
    tasks()->UpdateEventProgress(MediumEventsType::Run, 40, true);
  }
  LoadWith(events, "20200122");
  ASSERT_EQ(tasks()->events.size(), 3) << "what is alike is taken at once";
  EXPECT_EQ(Rewards(tasks()->events[0]), "badge x9;");
  const int badges = BadgeManager::Instance()->BadgeCount();
  tasks()->DoReward(&tasks()->events[0]);
  EXPECT_EQ(BadgeManager::Instance()->BadgeCount(), badges + 9);
  LoadWith(events, "20200129");
  EXPECT_EQ(tasks()->events.size(), 2);
}

TEST_F(MediumEvents, ANewPhonePaysForWhatWasFinishedOnTheOld) {
  LoadWith(R"([{"event": "run&30", "rewards": "badgex3"}])");
  tasks()->UpdateEventProgress(MediumEventsType::Run, 30, true);
  const std::string copy = DataManager::SerializeLocalData();
  SettingsStore::DeleteAll();
  LoadWith(R"([{"event": "run&99"}])", "20200108");
  EXPECT_FALSE(tasks()->IsCanReward());
  Cloud::Provider().Storage.Save();
  DataManager::MergeLocalDataWith(copy);  // as its next start does
  Cloud::Provider().Storage.Save();
  Load();
  ASSERT_TRUE(tasks()->IsCanReward());
  EXPECT_EQ(Rewards(tasks()->events[0]), "badge x3;");
}

TEST_F(MediumEvents, WhatAnOlderVersionRemembersIsPaidToo) {
  LoadWith(R"([{"event": "run&30", "rewards": "badgex3"}])");
  tasks()->UpdateEventProgress(MediumEventsType::Run, 30, true);
  const std::string block = OnlineParameter::GetMediumEventsData();
  for (int i = 0; i < 13; ++i)
    DataManager::DeleteCloudPref("MediumEventsManager_days" + std::to_string(i));
  Cloud::Provider().Storage.Save();
  KaltoPrefs::SetString("MediumEventsManager_knownDays", Json{block}.dump());
  for (int start = 0; start < 2; ++start) {
    LoadWith(R"([{"event": "run&99"}])", "20200108");
    EXPECT_TRUE(tasks()->IsCanReward()) << start;
  }
}

TEST_F(MediumEvents, WhatWasFinishedSinceTheStartStandsFirst) {
  LoadWith(R"([{"event": "ride&30"}, {"event": "run&99"}])");
  tasks()->UpdateEventProgress(MediumEventsType::Run, 99, true);
  KaltoEventManager::Instance()->PostNotify(MediumEventsKey::SHOW_MAIN_UI);
  EXPECT_TRUE(tasks()->events[0].IsComplete());
}

TEST_F(MediumEvents, OpenOnceADayAndOnlyWhileTheyLast) {
  LoadWith(R"([{"event": "run&30"}])");
  EXPECT_TRUE(tasks()->IsCanPush(false));
  EXPECT_TRUE(tasks()->IsCanPush(true));
  EXPECT_FALSE(tasks()->IsCanPush(true));
  LoadWith("[]");
  EXPECT_FALSE(tasks()->IsEnable());
}

}  // namespace
}  // namespace game
