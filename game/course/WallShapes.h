#pragma once
#include <string>
#include <vector>

#include "engine/core/Json.h"
#include "game/Game.h"

namespace game {

// Makes the tiles of a world's walls: the left ones, 16 m long, in the colours of the palette. Ends
// of tiles fit each other, whatever their kind.
class WallShapes {
 public:
  // `bank` and `next` are entries of "banks" in a world's data: where the tile begins and ends.
  // `step` is how far the edge moves outwards. Gives the shapes by colour of the palette.
  static Json Surfaces(const Json& bank, const Json& next, int step, int variant);
  static Json Wall(int step, float height);  // flat: animals run into it
  // From there to the sky: for the rider alone, whose jump ends where a high bank begins.
  static Json Above(int step, float height);
  // A floor for the feet of animals that have leapt over a low one: they fall there, or are put
  // back, and don't run on beside the course.
  static Json Behind(int step);
  // The slopes behind the wall: nothing that leaps or flies over it gets inside them.
  static void AddHills(const Json& bank, const Json& next, int step, Json& wall);
  static float HeightAt(const Json& bank, float out);
};

}  // namespace game
