#pragma once
#include "engine/scene/Transform.h"
#include "game/core/Singleton.h"

namespace game {

class ZooEnclosureSection;
// The point on the airship that the cameras follow in the zoo.
class CameraTargetZoo : public Singleton<CameraTargetZoo> {
  COMPONENT(CameraTargetZoo, Singleton<CameraTargetZoo>)
 public:
  Ref<Transform> focus;            // what it looks at
  void ResetCameraToDefaultPos();  // in the middle of the ship
  void EnterZoo(ZooEnclosureSection* enclosure, bool startCruise, bool isNewCruise,
                bool firstTimeAfterTutorial, bool openMapOnArrival);
};

}  // namespace game
