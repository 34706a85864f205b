#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/events/SpecialEventMissionData.h"

namespace game {

// One day of an event with its five missions.
struct SpecialEventDailyMissionData {
  std::string id;
  std::vector<std::unique_ptr<SpecialEventMissionData>> missionDatas;
  CloudBool isOpen;  // it has come; it stays open
};

// The daily missions of an event. A day opens when the game runs after 4 in the morning of the
// player's clock, so none is lost to a player who stays away.
class SpecialEvent_MissionCtr : public Component {
  COMPONENT(SpecialEvent_MissionCtr, Component)
 public:
  void Init();
  static void CheckTables(const std::string& tables, bool isChina);
  // One call feeds all missions that go on from day to day, but only the first of those that are to
  // be done within a day.
  void UpdateMissionData(int value, bool save, const std::vector<SpecialEventMissionType>& types);

  int GetOpenNumber() const;  // days
  int GetCurrentLoginDayIndex() const { return GetOpenNumber() - 1; }
  // From the second day on the reward for coming back costs a video, if the publisher wants that.
  bool IsForVideo(size_t day, const SpecialEventMissionData& mission) const;
  bool IsHasMissionCanGet() const;  // a reward waits
  int GetRefreshCountdown() const;  // seconds until the next day
  const SpecialEventMissionTypeData* GetMissionTypeData(const std::string& id) const;  // or null
  const SpecialEventMissionRewardData* GetRewardData(const std::string& id) const;
  const std::vector<SpecialEventDailyMissionData>& days() const { return missionConfigDatas; }

 private:
  void ReadTables(bool isChina);
  Routine UpdateData();
  void TakeOverDays(const std::string& formerYear);
  void Refresh();
  void OpenNextDay();
  int CarriedValue(const SpecialEventMissionData& mission) const;

  // "Christmas" stands for the tables ChristmasMisson, ChristmasMissonConfig and
  // ChristmasRewardType; the Chinese edition has the first two of its own.
  std::string tables;
  std::string year;  // when the tables served an event of another year; see its Season
  std::vector<SpecialEventDailyMissionData> missionConfigDatas;
  std::vector<SpecialEventMissionTypeData> missionTypeDatas;
  std::vector<SpecialEventMissionRewardData> rewardDataDatas;
  std::unique_ptr<CloudString> nextDay_;  // when it opens: second of the player's clock
};

}  // namespace game
