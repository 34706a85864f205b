#pragma once
#include "game/core/EventTimer.h"
#include "game/events/SpecialEventBase.h"
#include "game/events/SpecialEventManager.h"
#include "phone/Phone.h"
#include "tests/run/TheGame.h"

namespace game {

// A test begins the season that it needs.
class Season : public TheGame {
 protected:
  static Json Block(const std::string& type, const char* open = "on") {
    return {{"open", open},           {"region", "global"}, {"start_time", "20200101"},
            {"end_time", "20371231"}, {"event_type", type}, {"is_has_video", "true"}};
  }
  void SetUp() override {}
  void TearDown() override {
    phone::Phone::Restart();
    TheGame::TearDown();
  }
  void Begin(const std::string& type) {
    phone::Phone::Restart();
    phone::Phone::Change().onlineParameters["Special_Event_Data"] = Block(type);
    TheGame::SetUp();
    Frames(2);
    events = SpecialEventManager::Instance();
    event = events->activeEvent;
  }
  // The game is started once more.
  void Restart(const Json& block, int frames = 2) {
    phone::Phone::Change().onlineParameters["Special_Event_Data"] = block;
    World::LoadScene("GameScene");
    Frames(frames);
    events = SpecialEventManager::Instance();
    event = events->activeEvent;
  }
  // Its time is over.
  void End() { events->specialEventData.UpdateParamByDict(Block("None", "off")); }
  // The player's clock, which is UTC here.
  static void SetTime(const std::string& time) {
    Clock::SetLocalOffsetMinutes(0);
    Clock::SetUtc(EventTimer::GetSeconds(time, "yyyyMMddHHmmss"));
  }
  template <class T>
  T& As() const {
    return dynamic_cast<T&>(*event);
  }

  Ref<SpecialEventManager> events;
  Ref<SpecialEventBase> event;
};

}  // namespace game
