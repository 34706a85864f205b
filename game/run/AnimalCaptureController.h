#pragma once
#include <string>
#include <utility>
#include <vector>

#include "engine/draw/Picture.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/Singleton.h"
#include "game/run/kinds/AnimalVariantRarity.h"

namespace engine {
class Camera;
}

namespace game {

class Animal;
class AnimalVariantMetaBase;
class NameGenerator;
class SelfieCameraCuller;

// captured: the player looks for a good picture; selfieTaken: it is taken, or somebody else has
// claimed the capture.
NAMED_ENUM(CaptureState, none, capturing, captured, selfieTaken)

// Tames the ridden animal. Whoever stays on its back for long enough gets it for the zoo: the game
// stops, the player takes its picture, may give it another name, and rides on or goes home. The zoo
// then welcomes the new animals one by one.
//
//   AnimalCaptureController.cpp  the ring fills; from the capture to the search for a good picture
//   CaptureEnding.cpp            the picture is taken: back to the run, or to the zoo
//   CapturePhotos.cpp            pictures of the screen and their files
//   SelfieCamera.cpp             turning the camera around the animal
class AnimalCaptureController : public Singleton<AnimalCaptureController> {
  COMPONENT(AnimalCaptureController, Singleton<AnimalCaptureController>)
 public:
  // ---- buttons
  void TakeSelfie();
  void RenameButton();
  void FinishCapture();
  void FinishCaptureZoo();
  void CloseWelcome();

  // ---- the rider
  void Land(Animal* animal);  // the rider is on its back
  void LeaveAnimal();
  void CancelCapturing();
  bool supressWarningFlash() const;  // it is all but tamed: nothing may flash now
  void ForceSelfie();                // a picture of the ridden animal, tamed or not
  bool IsInPicture() const;          // the player looks for a good view, or at the photo
  bool ShowsPhoto() const;           // it is taken; the player looks at it
  bool LeavesPhoto() const;          // on the way back to the ride, or home

  // ---- the zoo
  bool HasRecentlyCapturedAnimals() const { return !recentlyCapturedAnimals.empty(); }
  Routine RecentlyCapturedCoroutine();  // welcomes them
  bool IsWelcoming() const;             // or is about to: the ship arrives with them
  static void SetAnimalRarityText(AnimalVariantRarity animalVariantRarity, Text* text);

  CaptureState currentState = CaptureState::none;
  Ref<SceneObject> heartParticles;  // while the card of a new animal is up, and for a match
  Ref<SceneObject> touchStartText;  // after a capture, until the player touches the screen
  Ref<Animal> currentAnimal;
  float captureTimer = 0;                                           // seconds on its back
  std::vector<Ref<AnimalVariantMetaBase>> recentlyCapturedAnimals;  // in this run

  // ---- the selfie camera
  void UpdateCaptureCamera();  // once a frame while the player looks for a good picture
  void ResetCamera();          // back to the run

  // ---- pictures. Without graphics there are none, and all the rest goes on as ever.
  static std::string SELFIE_PATH(), STICKER_PATH();  // folders, with a "/" at their end
  static std::string AnimalSelfieFile(const AnimalVariantMetaBase* animalVariantMeta);
  static std::string AnimalSelfieFilePNG(const AnimalVariantMetaBase* animalVariantMeta);
  // The middle square of what the camera sees.
  static Picture GetSquareTexture(Camera* cam, int sqr, bool transparent = false);
  // As a JPEG; sharing uses the latest one.
  static bool SaveTextureToFile(const Picture& texture, const std::string& filePath);
  // Takes some frames, and then shows it.
  Routine SaveSelfieImage(Ref<AnimalVariantMetaBase> animalVariantMeta);
  void CaptureHighScorePicture();                 // the end of a record, for sharing
  void SaveSticker(const std::string& fileName);  // the animal and its rider, cut out
  void ClearSelfieTextures(bool unloadAssets);

 protected:
  void OnCreate() override;
  void OnUpdate() override;
  void OnLateUpdate() override;

 private:
  // ---- the capture
  void Capture();
  AnimalVariantMetaBase* CapturedVariant();  // null, and an error, if it has none
  void NameAnimal(const AnimalVariantMetaBase& variant);
  bool isTamed_ = false;  // else it is only a picture, taken from the pause
  Routine CaptureAnimal(bool newAnimal);
  void PlaceBackdrop();
  void SetUpSelfieCamera();

  // ---- its end
  Routine TakePhoto();
  Routine CapturePicture(std::string filePath);
  void ClearBackdrop();
  Routine FinishCaptureNormal();
  Routine FinishCaptureTutorial();
  Routine FinishCaptureSavannah();
  Routine FinishCaptureBoss();
  Routine FinishCaptureZooCoroutine(Ref<AnimalVariantMetaBase> animalToFocusOnArrival);
  void ShowWelcome(AnimalVariantMetaBase& variant);

  // ---- the selfie camera
  void ReadTouches();
  void BeginPoints(Vec2 at);
  bool RememberPoint(Vec2 at);
  void HandOver(Vec2 to);
  void TurnCamera(float dt);
  void Drag(float dt);
  void SpinFreely(float dt);
  void KeepCameraClear();

  // ---- what the screens show
  Ref<SceneObject> tutorialArrows;  // how to turn the camera
  Ref<Image> polaroidImg;
  Ref<Text> polaroidName, animalTitle, animalRarityText;
  Ref<SceneObject> aotdPanel;                                         // an animal of the day
  Ref<SceneObject> selfieEnvironmentRoot, selfieEnvironmentInstance;  // the world's backdrop
  Ref<Camera> stickerCamera;
  float captureUIShowDuration = 0;  // seconds that the card stands
  float selfieInputDelay = 0;       // seconds in which touches still belong to the ride

  Ref<SceneObject> recentlyCapturedPopupRoot;  // hidden by its close button
  Ref<Transform> recentlyCapturedPopupBacking;
  Ref<Button> recentlyCapturedPopupButton;
  Ref<Image> recentlyCapturedPopupImage;
  Ref<Text> recentlyCapturedPopupName, recentlyCapturedPopupRarity,
      recentlyCapturedPopupVariantName, recentlyCapturedPopupVariantDesc;

  Ref<NameGenerator> nameGen;
  std::string genderString;  // "m" or "f": of the animal on the picture
  Routine photoSequence_;    // draws the picture; later leads back to the ride, or home

  // A chain from the animal outwards; the distance is the zoom's local z, negative behind.
  Ref<Transform> selfieOffsetY, selfieOffsetX, selfieZoomOffset, cameraNode;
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
