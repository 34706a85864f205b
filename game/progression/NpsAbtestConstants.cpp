#include "game/progression/NpsAbtestConstants.h"

namespace game {}  // namespace game
