#pragma once

namespace game {

// The tables below assets/zoo; FORMAT.md there says how they are written. Out of them come, each on
// first use:
//   zoo/enclosures/zebra       the home of a kind
//   zoo/parks/Savannah         the park of a world
//   zoo/BreedingPen
//   zoo/fences/3               one side of the fence of that level
//   models/zoo/statues/zebra   the kind in gold, or as a hedge while nobody lives there
class EnclosureTables {};

}  // namespace game
