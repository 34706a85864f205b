#include "game/animals/AnimalAnt.h"

#include "game/missions/MissionManager.h"
#include "game/missions/MissionTask.h"
#include "game/run/kinds/AnimalVariantMetaBase.h"

namespace game {

FIELDS(AnimalAnt)

void AnimalAnt::AnimalCrash(Animal* otherAnimal) {
  const auto isAnt = [](const Animal* a) {
    return a->animalVariantMeta->genusName() == GenusName::ant;
  };
  if (!isAnt(this) || !isAnt(otherAnimal) || Stat(UpgradeKeys::special) <= 0) {
    Animal::AnimalCrash(otherAnimal);
    return;
  }
  StartRoutine(otherAnimal->Bounce(transform()->position(), 3, 1.6f));
  MissionManager::Instance()->AddMissionProgress(MissionTask::customSecret, 1);
  PayCoins(Stat(UpgradeKeys::specialCoins), otherAnimal->transform()->position() + Vec3(0, 2, 0));
}

}  // namespace game
