#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace engine {
class Text;
}

namespace game {

class GoodsPicture;

// Tells a player who has never seen an event that there is one, and leads to its window.
class SpecialEventWelcome : public Component {
  COMPONENT(SpecialEventWelcome, Component)
 public:
  void Enter();

 protected:
  void OnEnable() override;

 private:
  Needed<Text> title;
  Needed<GoodsPicture> picture;  // what there is to collect
};

}  // namespace game
