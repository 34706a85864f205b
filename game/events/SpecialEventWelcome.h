#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace engine {
class Text;
}

namespace game {

class GoodsPicture;

// Tells how the event goes. At a player's first event it also has a button that leads to the
// event's window.
class SpecialEventWelcome : public Component {
  COMPONENT(SpecialEventWelcome, Component)
 public:
  static bool WasRead();  // by this player, at any event
  void Enter();

 protected:
  void OnEnable() override;

 private:
  Needed<Text> rules;
  Ref<Text> title;
  Ref<GoodsPicture> picture;  // what there is to collect
};

}  // namespace game
