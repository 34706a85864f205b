#pragma once
#include "engine/scene/Transform.h"
#include "game/core/Ease.h"
#include "game/core/Singleton.h"

namespace game {

class ZooEnclosureSection;

// The point on the airship that the cameras follow in the zoo.
class CameraTargetZoo : public Singleton<CameraTargetZoo> {
  COMPONENT(CameraTargetZoo, Singleton<CameraTargetZoo>)
 public:
  void ResetCameraToDefaultPos();  // in the middle of the ship
  void SetDefaultCameraState();    // far out, where the flight to the ship begins
  void EnterZoo(ZooEnclosureSection* enclosure, bool startCruise, bool isNewCruise,
                bool firstTimeAfterTutorial, bool openMapOnArrival);
  // Flies to the ship; then the player may touch it.
  Routine EnterZooSequence(Ref<ZooEnclosureSection> enclosure, bool startCruise, bool isNewCruise,
                           bool firstTimeAfterTutorial, bool openMapOnArrival);

  Ref<Transform> focus;  // a child: its place is the view's own offset

 protected:
  void OnCreate() override;

 private:
  Vec3 startCameraOffset{0};
  float startCameraDuration = 0;  // seconds
  EaseType startEasing = EaseType::Linear;
  float startPosOffset = 0;  // metres from the ship's middle
  float defaultXPos = 0, defaultYPos = 0;
};

}  // namespace game
