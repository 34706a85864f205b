#include "game/store/PaymentChina.h"

namespace game {

FIELDS(PaymentChina)

}  // namespace game
