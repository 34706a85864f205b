#include "game/store/AdToIAP_Utils.h"

namespace game {

FIELDS(AdToIAP_Utils)

}  // namespace game
