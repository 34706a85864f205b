#pragma once
#include "game/core/Singleton.h"

namespace game {

// A pack whose contents the player chooses.
class CustomPackageManager : public KaltoSingleton<CustomPackageManager> {
  COMPONENT(CustomPackageManager, KaltoSingleton<CustomPackageManager>)
 public:
  void CreateIconIfAvailable(Transform* parent);
  bool IsCanPush();
  Routine OnZooTransitionPush();
};

}  // namespace game
