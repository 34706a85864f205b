#include "game/zoo/CameraBtnCtr.h"

#include "engine/scene/SceneObject.h"

namespace game {

FIELDS(CameraBtnCtr)

void CameraBtnCtr::Show() { object()->SetActive(true); }
void CameraBtnCtr::Hide() { object()->SetActive(false); }

}  // namespace game
