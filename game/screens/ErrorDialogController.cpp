#include "game/screens/ErrorDialogController.h"

namespace game {

FIELDS(ErrorDialogController)

}  // namespace game
