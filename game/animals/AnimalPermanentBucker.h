#pragma once
#include "game/animals/Animal.h"

namespace game {

// Bucks all along the ride; from the landing after it got angry on, in another way.
class AnimalPermanentBucker : public Animal {
  COMPONENT(AnimalPermanentBucker, Animal)
 public:
  void TurnOrBuck() override;
  void BuckFunction() override;
  void Ride(bool startingAnimal) override;
  void AnimalCrash(Animal* otherAnimal) override;
  void GetAngry() override;

  std::vector<Buck> angryBuckArray;

 protected:
  void OnCreate() override;

 private:
  std::vector<Buck> defaultBuckArray;
  bool switchBucksNextLanding = false;
};

}  // namespace game
