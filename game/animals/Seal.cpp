#include "game/animals/Seal.h"

#include "game/core/Helper2D.h"

namespace game {

FIELDS(Seal)

void Seal::OnUpdate() {
  ShowSpecial(isInIce && state == AnimalState::ridden ? 1 : 0);
  AnimalPermanentBucker::OnUpdate();
}

void Seal::BuckFunction() {
  if (!isInIce) {
    AnimalPermanentBucker::BuckFunction();
    return;
  }
  angryBuckTimer = 0;
  Helper2D::SetPosY(transform(), 0);
  IceTurning();
}

void Seal::SmashAnimal(Animal* otherAnimal, bool wasSmashedByPlayer) {
  PayCoins(Stat(UpgradeKeys::specialCoins), transform()->position() + Vec3(0, 1, 0));
  AnimalPermanentBucker::SmashAnimal(otherAnimal, wasSmashedByPlayer);
}

}  // namespace game
