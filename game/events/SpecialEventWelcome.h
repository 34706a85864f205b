#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace engine {
class Text;
}

namespace game {

class GoodsPicture;

// Tells how the event goes. Who has never seen one also learns that there is one, and is led to its
// window.
class SpecialEventWelcome : public Component {
  COMPONENT(SpecialEventWelcome, Component)
 public:
  void Enter();

 protected:
  void OnEnable() override;

 private:
  Needed<Text> rules;
  Ref<Text> title;
  Ref<GoodsPicture> picture;  // what there is to collect
};

}  // namespace game
