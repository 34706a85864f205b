#include "game/animals/GalvorneAI.h"

#include "engine/core/Log.h"
#include "game/animals/Animal.h"

namespace game {

FIELDS(GalvorneAI, isFlying, dontAvoidObstacles, dontAvoidAnimals, tryToStayOnScreen,
       stayXUnitsAhead, stayLessThanXUnitsAhead)

void GalvorneAI::Init() {}
void GalvorneAI::OnCreate() {}
void GalvorneAI::OnTriggerEnter(Collider*) {}
void GalvorneAI::OnTriggerExit(Collider*) {}
Vec3 GalvorneAI::CalculateTargetVector() {
  NotBuilt("GalvorneAI::CalculateTargetVector");
  return {0, 20, 0};
}

}  // namespace game
