#pragma once
#include <string>
#include <vector>

#include "game/Game.h"

namespace game {

// The rows of assets/animals/*.kinds.json; FORMAT.md there says how they are written. They are read
// when the first animal is asked for. Out of a row come, each on first use:
//   animals/kinds/zebra                  AnimalMeta with the kind's variants
//   animals/worlds/Savannah              WorldAnimalMeta with the world's kinds
//   Worlds/Savannah/Animals/zebra1       the animal that runs, and /BabyAnimals/zebra1 its baby
//   Worlds/Savannah/Animals/Anims/zebra_game, _zoo   what moves it
//   StandaloneAnimals/...                the same for kinds that belong to no world
//   animals/icons/zebra1, /babies/zebra1 pictures of them for lists and buttons
//   models/animals/zebra1                when the variant's row changes the kind's model
//   models/animals/babies/zebra          the model with a baby's proportions
class AnimalTables {
 public:
  static std::vector<std::string> Worlds();                         // the tables there are
  static std::vector<std::string> Kinds(const std::string& world);  // in their order
  static std::vector<std::string> Variants(const std::string& kind);
  static std::string WorldOf(const std::string& kind);    // empty for an unknown one
  static std::string KindOf(const std::string& variant);  // the same; also of a boss
  static std::string ModelPath(const std::string& kind);  // of its ordinary variant
};

}  // namespace game
