#pragma once
#include "game/events/SpecialEventBase.h"

namespace game {

// The first event of the Chinese new year.
class SpecialEvent_CNY : public SpecialEventBase {
  COMPONENT(SpecialEvent_CNY, SpecialEventBase)
 public:
  bool HasDialogShow() const;  // that of the exchange
  void SpawnCracker();         // the rider throws one at the nian
};

}  // namespace game
