#include "game/store/PaymentBase.h"

namespace game {

FIELDS(PaymentBase)

}  // namespace game
