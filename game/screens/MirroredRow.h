#pragma once
#include "game/Game.h"

namespace game {

// In a language that is written from right to left its parts change sides: the picture stands
// where the words begin.
class MirroredRow : public Component {
  COMPONENT(MirroredRow, Component)
 protected:
  void OnEnable() override;

 private:
  bool mirrored_ = false;
};

}  // namespace game
