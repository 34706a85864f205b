#pragma once
#include "game/core/Singleton.h"

namespace game {

class Animal;

// captured: the player looks for a good picture; selfieTaken: it is taken, or somebody else has
// claimed the capture.
NAMED_ENUM(CaptureState, none, capturing, captured, selfieTaken)

// Tames the ridden animal and takes its picture.
class AnimalCaptureController : public Singleton<AnimalCaptureController> {
  COMPONENT(AnimalCaptureController, Singleton<AnimalCaptureController>)
 public:
  void TakeSelfie();
  void RenameButton();
  void FinishCapture();
  void FinishCaptureZoo();

  void Land(Animal* animal);  // the rider is on its back
  void LeaveAnimal();
  void CancelCapturing();
  bool supressWarningFlash() const;  // it is all but tamed: nothing may flash now

  CaptureState currentState = CaptureState::none;
};

}  // namespace game
