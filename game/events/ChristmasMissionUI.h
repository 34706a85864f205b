#pragma once
#include "game/events/SpecialEventPage.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace game {

// The missions of an event, a day at a time.
class ChristmasMissionUI : public SpecialEventPage {
  COMPONENT(ChristmasMissionUI, SpecialEventPage)
 public:
  void RefreshView() override;  // the newest day
  void OnLeftClick() { ShowDay(currentIndex - 1); }
  void OnRightClick() { ShowDay(currentIndex + 1); }

 protected:
  void OnUpdate() override;  // a new day may begin meanwhile

 private:
  void ShowDay(int index);

  Needed<SceneObject> missionItemUIPrefab;
  Needed<Transform> content;
  Needed<Text> dayText;
  Needed<Button> leftBtn, rightBtn;
  int currentIndex = 0;  // of the day
  int shownOf_ = 0;      // days
};

}  // namespace game
