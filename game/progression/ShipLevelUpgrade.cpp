#include "game/progression/ShipLevelUpgrade.h"

#include <algorithm>

#include "game/run/kinds/AnimalManager.h"

namespace game {

bool ShipLevelUpgrade::IsAnimalIncluded(GenusName genus) const {
  return std::find(includedAnimals.begin(), includedAnimals.end(), genus) != includedAnimals.end();
}

std::vector<AnimalMeta*> ShipLevelUpgrade::GetIncludedAnimalMeta() const {
  std::vector<AnimalMeta*> kinds;
  for (GenusName genus : includedAnimals)
    if (AnimalMeta* kind = AnimalManager::Instance()->GetAnimalMeta(genus)) kinds.push_back(kind);
  return kinds;
}

}  // namespace game
