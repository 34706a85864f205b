#pragma once
#include "game/animals/AnimalEater.h"

namespace game {

// Eats other animals, with a rider and without, and its rider in the end.
class AnimalPredator : public AnimalEater {
  COMPONENT(AnimalPredator, AnimalEater)
 public:
  void EnterGoingWild() override;
  void AnimalCrash(Animal* otherAnimal) override;
  void GetAngry() override;
  void SlowedBehindAnimal(Animal* animal) override;
  virtual void EatDash(Animal* prey, float lerpValue);
  void EatAnimal(Animal* prey);
  Routine EatAnimalSequence(Ref<Animal> prey);

  Ref<EffectsEvent> mealEffect;  // before its mouth

 protected:
  void Feast(Animal* prey, float bonusScale, float lerpValue);  // a meal that the ride gains by
  Routine AttackSuccessSequence(Ref<Animal> prey);              // the rider's steed, rider and all
  void Swallow(Animal* prey);
  bool IsSameKind(const Animal* other) const;
  bool Likes(const Animal* other) const;  // to eat
  bool MayEatRider() const;
};

}  // namespace game
