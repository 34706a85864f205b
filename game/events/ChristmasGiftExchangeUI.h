#pragma once
#include "engine/scene/SceneObject.h"
#include "game/events/SpecialEventPage.h"

namespace game {

// What an event's tokens buy, sorted behind tabs.
class ChristmasGiftExchangeUI : public SpecialEventPage {
  COMPONENT(ChristmasGiftExchangeUI, SpecialEventPage)
 protected:
  void OnEnable() override;  // always at the first tab

 private:
  Needed<SceneObject> lassoBtn;  // a tab: not every event has any
};

}  // namespace game
