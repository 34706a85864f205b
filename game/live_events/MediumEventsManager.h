#pragma once
#include <string>
#include <vector>

#include "engine/core/Fields.h"
#include "game/core/LazySprite.h"
#include "game/core/Singleton.h"
#include "game/live_events/MediumEventsData.h"
#include "game/live_events/MediumEventsType.h"
#include "game/live_events/OnlineMediumEventsData.h"

namespace game {

// How the window looks for a kind of task: a row of "Kalto/Config/MediumEventsSkinConfig".
struct MediumEventsSkin {
  MediumEventsType eventsType = MediumEventsType::None;
  std::string title;  // a key
  LazySprite icon;
  std::string foreColor, shadowColor, bgColor;  // "RRGGBB"
};
RECORD(MediumEventsSkin, eventsType, title, icon, foreColor, shadowColor, bgColor)

// Tasks for a few days, with rewards on the way.
class MediumEventsManager : public Singleton<MediumEventsManager> {
  COMPONENT(MediumEventsManager, Singleton<MediumEventsManager>)
 public:
  bool IsEnable() const;
  int GetRemindSeconds() const { return IsEnable() ? onlineData.GetRemindSeconds() : -1; }
  bool IsCanReward() const;                                          // something waits
  const MediumEventsSkin* GetSkinData(MediumEventsType type) const;  // null if missing

  void UpdateEventProgress(MediumEventsType eventType, int value, bool needSave);
  void DoReward(MediumEventsData* data);

  bool IsCanPush(bool needSave);  // once a day
  Routine OnZooTransitionPush();

  std::vector<MediumEventsData> events;  // by their target; those that were taken last

 protected:
  void OnCreate() override;
  void OnStart() override;

 private:
  void SortEvents();
  std::vector<MediumEventsSkin> skinList;
  OnlineMediumEventsData onlineData;
};

}  // namespace game
