#include "game/screens/ObjectButton.h"

namespace game {

FIELDS(ObjectButton, onClicked)
HANDLERS(ObjectButton, InvokeOnClicked)

}  // namespace game
