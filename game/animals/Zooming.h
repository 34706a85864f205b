#pragma once
#include "engine/scene/Routine.h"
#include "game/Game.h"

namespace game {

class Animal;

// How those animals run that get faster once they are angry: part of their classes.
struct Zooming {
  float zoomSpeedStart = 1.1f, zoomMax = 1.6f;  // times their speed
  float zoomAccelerationRate = 0.1f;            // a second
  bool runAnimInGalvorne = false;               // they race in the herd, too, by their looks
  bool coinsFromGoingMaxSpeed = false;
  bool ignoreZoomAnimation = false;

 protected:
  float currentZoom = 0;
  float calmRunSpeed = 0;  // their runSpeedModifier before they raced

  void StartCalm(Animal* animal);          // a life begins
  void ResetRacing(Animal* animal) const;  // a ride begins
  // Run both on the animal.
  Routine RaceInHerd(Ref<Animal> animal);
  // vip: a VIP animal's own values count. looks: how quickly they show that they race.
  Routine Race(Ref<Animal> animal, bool vip, float looks);
};

}  // namespace game
