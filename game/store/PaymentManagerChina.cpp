#include "game/store/PaymentManagerChina.h"

namespace game {

FIELDS(PaymentManagerChina)

}  // namespace game
