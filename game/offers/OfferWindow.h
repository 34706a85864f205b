#pragma once
#include <string>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace engine {
class Text;
}

namespace game {

// Base of the windows of what is on for a time: "ui/offers/Window". It counts down, looks at its
// offer whenever it opens, and closes once something was bought: the goods want to be seen. Once
// its time is over it stays, with 0 left, unless it says otherwise.
class OfferWindow : public Component {
  COMPONENT(OfferWindow, Component)
 public:
  void Close();

 protected:
  void OnCreate() override;
  void OnDestroy() override;
  void OnEnable() override;
  virtual void RefreshView() {}                 // with what is on sale now
  virtual int GetRemainingTime() { return 0; }  // seconds
  virtual std::string TimeText(int seconds);
  virtual void OnTimeOver() {}

 private:
  Routine CountDown();
  Needed<Text> time;
};

}  // namespace game
