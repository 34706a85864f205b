#include "engine/core/Localisation.h"
#include "game/core/TimeManager.h"
#include "game/core/economy/EconomyManager.h"
#include "game/core/economy/EnergyManager.h"
#include "game/customisation/BadgeManager.h"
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
  void LoadWith(const char* events) {
    phone::Phone::Change().onlineParameters["Medium_Events"] = {{"open", "on"},
                                                                {"region", "global"},
                                                                {"start_time", "20200101"},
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
}

TEST_F(MediumEvents, OpenOnceADayAndOnlyWhileTheyLast) {
  LoadWith(R"([{"event": "run&30"}])");
  EXPECT_TRUE(tasks()->IsCanPush(false));
  EXPECT_TRUE(tasks()->IsCanPush(true));
  EXPECT_FALSE(tasks()->IsCanPush(true));
  Clock::SetUtc(Clock::UtcSeconds() - TimeManager::Day);
  EXPECT_FALSE(tasks()->IsCanPush(true));
  LoadWith("[]");
  EXPECT_FALSE(tasks()->IsEnable());
}

}  // namespace
}  // namespace game
