#pragma once
#include <vector>

#include "engine/scene/SceneObject.h"
#include "game/core/Singleton.h"

namespace game {

class Animal;
class SelfieCameraCuller;

// captured: the player looks for a good picture; selfieTaken: it is taken, or somebody else has
// claimed the capture.
NAMED_ENUM(CaptureState, none, capturing, captured, selfieTaken)

// Tames the ridden animal and takes its picture.
class AnimalCaptureController : public Singleton<AnimalCaptureController> {
  COMPONENT(AnimalCaptureController, Singleton<AnimalCaptureController>)
 public:
  Ref<SceneObject> touchStartText;  // after a capture, until the player touches the screen
  void TakeSelfie();
  void RenameButton();
  void FinishCapture();
  void FinishCaptureZoo();

  void Land(Animal* animal);  // the rider is on its back
  void LeaveAnimal();
  void CancelCapturing();
  bool supressWarningFlash() const;  // it is all but tamed: nothing may flash now

  CaptureState currentState = CaptureState::none;

  // ---- the selfie camera: SelfieCamera.cpp
  void UpdateCaptureCamera();      // once a frame while the player looks for a good picture
  void ResetCamera();              // back to the run
  void ForceSelfie();              // a picture of the ridden animal, tamed or not
  void CaptureHighScorePicture();  // for sharing a record
  bool HasRecentlyCapturedAnimals() const;  // the zoo has not welcomed them yet

 protected:
  void OnCreate() override;

 private:
  void ReadTouches();
  void BeginPoints(Vec2 at);
  bool RememberPoint(Vec2 at);
  void HandOver(Vec2 to);
  void TurnCamera(float dt);
  void Drag(float dt);
  void SpinFreely(float dt);
  void KeepCameraClear();

  // A chain from the animal outwards; the distance is the zoom's local z, negative behind.
  Ref<Transform> selfieOffsetY, selfieOffsetX, selfieZoomOffset, cameraNode;
  Ref<SceneObject> tutorialArrows;
  std::vector<Ref<SelfieCameraCuller>> cullers;

  float orbitRotationScale = 0, angleRotationScale = 0;    // degrees for each inch of a drag
  float releaseRotationScale = 0;                          // times that after a flick
  float rotationResistance = 0;                            // the part lost in a second
  float xRotationLimitStart = 0, xRotationLimitEnd = 0;    // degrees: looking down from above
  float xResistanceLimit = 0;                              // strongest push back, degrees a frame
  float cameraMinHeightStart = 0, cameraMinHeightEnd = 0;  // metres above the ground
  float zoomScale = 0;                                     // metres for each inch of a pinch
  float minZPos = 0, maxZPos = 0;
  float zoomCollisionOffset = 0;                              // metres in front of a wall
  float defaultYRotation = 0, yPosScale = 1, yPosOffset = 0;  // where a selfie begins

  float inputTimer = 0;                        // seconds until the camera may be turned
  float orbitVelocity = 0, angleVelocity = 0;  // degrees a frame
  float elasticForce = 0, deltaAngle = 0;
  Vec2 previousInput{0};
  std::vector<Vec2> prevTouchPoints;  // the last three
  float prevTouchDistance = 0, currDist = 0, difference = 0, desiredZoom = 0, collisionZoom = 0;
  bool zoomEngaged = false;  // a second finger has come down since the first did
  Vec3 direction{0};
  bool inputDown = false, input = false, inputUp = false;
  bool input1Down = false, input1 = false, input1Up = false;
  Vec2 inputPos{0}, inputPos1{0};
};

}  // namespace game
