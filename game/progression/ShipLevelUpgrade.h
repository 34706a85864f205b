#pragma once
#include <string>
#include <vector>

#include "engine/core/Fields.h"
#include "game/run/Area.h"
#include "game/run/kinds/GenusName.h"

namespace game {

class AnimalMeta;

NAMED_ENUM(UpgradeRequirementType, TotalAnimalCount, TotalUpgradeCount, AnimalHabitatLevel,
           MissionsCompleted)

// What the player must have reached before a world's next level can be bought.
struct UpgradeRequirement {
  UpgradeRequirementType type{};
  float availableFloat = 0;     // the amount asked for
  std::string animalVariantId;  // for AnimalHabitatLevel
  Area zone = Area::None;       // the world counted, for TotalUpgradeCount

  // How much of it is missing, or that it is done.
  std::string GenerateLocalisedDescription() const;
};
RECORD(UpgradeRequirement, type, availableFloat, animalVariantId, zone)

// One level of a world.
struct ShipLevelUpgrade {
  std::vector<int> includedLevelChunksPerZone;  // how many of each zone's chunks the course uses
  std::vector<GenusName> includedAnimals;       // all that run at this level; the newest is last
  std::vector<UpgradeRequirement> requirements;
  int cost = 0;  // coins

  bool IsAnimalIncluded(GenusName genus) const;
  std::vector<AnimalMeta*> GetIncludedAnimalMeta() const;
};
RECORD(ShipLevelUpgrade, includedLevelChunksPerZone, includedAnimals, requirements, cost)

}  // namespace game
