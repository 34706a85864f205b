#pragma once
#include <string>

#include "engine/core/Fields.h"
#include "game/run/kinds/GenusName.h"

namespace game {

// An animal that only one Chinese shop's edition has: a line of Kalto/Config/CustomAnimal.
struct CustomAnimal {
  GenusName genusName = GenusName::none;
  std::string variantId, channelCode;
};
RECORD(CustomAnimal, genusName, variantId, channelCode)

struct AddCustomAnimal {
  static void AddAnimalToSpawner();  // before the zoo is built
  static void HandlingAnimal(const CustomAnimal& row);
};

}  // namespace game
