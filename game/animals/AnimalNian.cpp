#include "game/animals/AnimalNian.h"

#include "engine/animation/Animator.h"
#include "engine/core/Random.h"
#include "engine/physics/BoxCollider.h"
#include "game/ads_analytics/CNYActivityAnalyticConstants.h"
#include "game/ads_analytics/CustomAnalyticInformation.h"
#include "game/core/KaltoEventManager.h"
#include "game/course/Obstacle.h"
#include "game/events/SpecialEventManager.h"
#include "game/events/SpecialEvent_CNY.h"

namespace game {

FIELDS(AnimalNian, iAcerCountMin, iAcerCountMax)

void AnimalNian::Init(Vec3 startPos, float rotation) {
  AnimalThrower::Init(startPos, rotation);
  specialEventManager = SpecialEventManager::Instance()->GetTypedActiveEvent<SpecialEvent_CNY>();
  if (specialEventManager && playerJoint) {
    specialEventManager->initNian(true, this);
    specialEventManager->isExistAnimalNian = true;
  }
  bHadUsed = false;
  fSpeedGapBasePlayer = 0;
}

void AnimalNian::OnDisable() {
  if (specialEventManager) {
    specialEventManager->ClearAllCraker();
    specialEventManager->isExistAnimalNian = false;
    specialEventManager->initNian(false, nullptr);
  }
}

void AnimalNian::Turn(float input) { TakeInput(input); }

void AnimalNian::EnterGoingWild() {
  AnimalThrower::EnterGoingWild();
  bHadUsed = true;
}

void AnimalNian::OnUpdateSpeedBasePlayer() {
  if (bHadUsed)
    speed = 0;
  else if (state == AnimalState::running)
    speed = std::max(speed - fSpeedGapBasePlayer, speed / 2);
}

void AnimalNian::ObstacleCrash(Obstacle* obstacle, bool) {
  if (obstacle->isCenterEdge)
    ObstacleCrashVerified(obstacle);
  else
    AnimalThrower::ObstacleCrash(obstacle, true);
}

// Nobody rides it twice, and nothing is thrown or hit by it any more: it stays where it was left.
void AnimalNian::LeaveAnimal(bool crashed, bool playCrashAnim) {
  AnimalThrower::LeaveAnimal(crashed, playCrashAnim);
  if (!crashed) {
    state = AnimalState::ignoreAll;
    bHadUsed = true;
    if (anim) anim->SetBool("isIdle", true);
    boxCollider->SetEnabled(false);
  }
  if (specialEventManager) specialEventManager->isExistAnimalNian = false;
}

// ---- tokens

void AnimalNian::DropTokens(int count, Vec3 place) {
  if (specialEventManager) specialEventManager->SpawnToken(count, place);
}

void AnimalNian::GetAngry() {
  DropTokens(Random::Range(iAcerCountMin, iAcerCountMax), transform()->position());
  AnimalThrower::GetAngry();
}

void AnimalNian::SmashObstacle(Obstacle* obstacle) {
  AnimalThrower::SmashObstacle(obstacle);
  if (specialEventManager)
    DropTokens(specialEventManager->dragonSmashTokenValue, obstacle->transform()->position());
  AnalyticTokenTimes();
}

void AnimalNian::SmashAnimal(Animal* otherAnimal, bool wasSmashedByPlayer) {
  if (specialEventManager)
    DropTokens(specialEventManager->dragonSmashTokenValue, otherAnimal->transform()->position());
  AnalyticTokenTimes();
  AnimalThrower::SmashAnimal(otherAnimal, wasSmashedByPlayer);
}

void AnimalNian::AnalyticTokenTimes() {
  KaltoEventManager::Instance()->PostNotify(
      KaltoEventKey::CUSTOM_CNY_ANALYTIC,
      KaltoAny(CustomAnalyticInformation{CNYActivityAnalyticConstants::DRAGON, "Finish",
                                         std::to_string(_count)}));
  ++_count;
}

}  // namespace game
