#pragma once
#include "game/zoo/InfoViewBase.h"

namespace game {

// What the zoo tells of the home of one kind.
class InfoViewEnclosure : public InfoViewBase {
  COMPONENT(InfoViewEnclosure, InfoViewBase)
 public:
  void CloseLevelInfo();  // of the upgrades
};

}  // namespace game
