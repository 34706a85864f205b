#include "game/airships/CruiseInfoListElement.h"

namespace game {

FIELDS(CruiseInfoListElement, label, amount)

}  // namespace game
