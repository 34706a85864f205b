#pragma once
#include "game/airships/DecorationItemBaseUI.h"

namespace game {

// A piece of the ship in DecorationShipInfoUI.
class DecorationInfoItemUI : public DecorationItemBaseUI {
  COMPONENT(DecorationInfoItemUI, DecorationItemBaseUI)
 public:
  void UpdateSelectState() override;
};

}  // namespace game
