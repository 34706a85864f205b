#pragma once
#include "game/Game.h"

namespace game {

class DecorationData;

// What all lists of decorations do with an event's tokens.
struct DecorationShop {
  // Pays and unlocks in one save. False, with the way to more tokens, when there are too few.
  static bool Exchange(DecorationData* decoration);
  static void Worn(const DecorationData* decoration);  // reports it, and saves
};

}  // namespace game
