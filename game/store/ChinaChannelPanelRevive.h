#pragma once
#include "engine/core/Names.h"
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

NAMED_ENUM(RevivePanelButtonType, UseChance)

// Sells reviving after a crash, in the Chinese editions.
class ChinaChannelPanelRevive : public Component {
  COMPONENT(ChinaChannelPanelRevive, Component)
 public:
  void revive(RevivePanelButtonType type);  // UseChance: with one that the player holds
};

}  // namespace game
