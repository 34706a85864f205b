#pragma once
#include "game/screens/CountDownViewBase.h"

namespace engine {
class Image;
}

namespace game {

// Opens the event's window from the zoo; tells how long the event lasts, and whether a mission's
// reward waits.
class SpecialEventButton : public CountDownViewBase {
  COMPONENT(SpecialEventButton, CountDownViewBase)
 public:
  void ShowMenuUI();
  void UpdateView() override;

 protected:
  void OnCreate() override;
  void OnStart() override;
  void OnDestroy() override;

 private:
  void UpdateNotification();
  Needed<Image> icon;                   // the event's token
  Ref<SceneObject> notification, time;  // marks that a reward waits; the time's bar
};

}  // namespace game
