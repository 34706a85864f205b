#pragma once
#include "game/events/SpecialEventBase.h"

namespace game {

class AnimalNian;

// The first event of the Chinese new year.
class SpecialEvent_CNY : public SpecialEventBase {
  COMPONENT(SpecialEvent_CNY, SpecialEventBase)
 public:
  bool HasDialogShow() const;  // that of the exchange
  void SpawnCracker();         // the rider throws one at the nian
  void ClearAllCraker();
  void initNian(bool exists, AnimalNian* nian);  // crackers fly towards it
  void SpawnToken(int value, Vec3 position);     // so many burst out there

  bool isExistAnimalNian = false;  // one is on the course
  int dragonSmashTokenValue = 0;   // for everything that it smashes with the rider
};

}  // namespace game
