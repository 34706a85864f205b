#include "game/store/PaymentGlobal.h"

namespace game {

FIELDS(PaymentGlobal)

}  // namespace game
