#pragma once
#include "game/animals/AnimalThrower.h"

namespace game {

class SpecialEvent_CNY;

// The New Year's beast: whatever it smashes with the rider, and its last throw, bring tokens of the
// event. Then it stands still.
class AnimalNian : public AnimalThrower {
  COMPONENT(AnimalNian, AnimalThrower)
 public:
  void EnterGoingWild() override;
  void Turn(float input) override;
  void Init(Vec3 startPos, float rotation) override;
  void SmashAnimal(Animal* otherAnimal, bool wasSmashedByPlayer) override;
  void SmashObstacle(Obstacle* obstacle) override;
  void ObstacleCrash(Obstacle* obstacle, bool immuneToWalls) override;
  void LeaveAnimal(bool crashed, bool playCrashAnim) override;
  void GetAngry() override;
  void OnUpdateSpeedBasePlayer() override;

  Ref<SpecialEvent_CNY> specialEventManager;  // none out of season
  bool bHadUsed = false;                      // it has raged since it was spawned
  float fSpeedGapBasePlayer = 0;              // metres a second that crackers have taken from it
  int iAcerCountMin = 0, iAcerCountMax = 0;   // tokens of the last throw; the most is excluded

 protected:
  void OnDisable() override;

 private:
  void DropTokens(int count, Vec3 place);
  void AnalyticTokenTimes();
  int _count = 1;
};

}  // namespace game
