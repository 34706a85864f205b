#pragma once
#include "engine/scene/Routine.h"
#include "engine/scene/SceneObject.h"
#include "game/Game.h"
#include "game/core/save/PersistentValue.h"

namespace game {

NAMED_ENUM(LassoTutorialState, None, Init, HomeButton, GetBttton, GetLasso, LassoTutorialcomplete)

// Leads a new player from the row of lassos to the one that is given away.
class LassoTutorialController {
 public:
  Routine LassoTutorial();  // ends with its screen, and begins again next time
  void SetLassoTutorialState(LassoTutorialState state);  // only while it runs
  static bool IsComplete();                              // for good

 private:
  LassoTutorialState lassoTutorialState = LassoTutorialState::None;
  bool isOpenTutorial = false;
};

}  // namespace game
