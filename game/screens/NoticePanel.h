#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// News on a card. The caller waits until the player has put it away.
class NoticePanel : public Component {
  COMPONENT(NoticePanel, Component)
 public:
  void Close();
};

}  // namespace game
