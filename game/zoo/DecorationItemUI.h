#pragma once
#include "game/airships/DecorationItemBaseUI.h"

namespace game {

// An enclosure's skin in InfoViewDecoration.
class DecorationItemUI : public DecorationItemBaseUI {
  COMPONENT(DecorationItemUI, DecorationItemBaseUI)
 public:
  void UpdateSelectState() override;
};

}  // namespace game
