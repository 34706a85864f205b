#pragma once
#include "game/core/Singleton.h"

namespace game {

// The short sequences around the end of the first lessons.
class CutsceneManager : public Singleton<CutsceneManager> {
  COMPONENT(CutsceneManager, Singleton<CutsceneManager>)
 public:
  Routine RunHelicopterCutscene();
  Routine RunShipTutorialCutscene();
};

}  // namespace game
