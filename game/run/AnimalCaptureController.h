#pragma once
#include <string>
#include <vector>

#include "engine/scene/SceneObject.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/Singleton.h"
#include "game/run/kinds/AnimalVariantRarity.h"

namespace game {

class Animal;
class AnimalVariantMetaBase;
class NameGenerator;

// captured: the player looks for a good picture; selfieTaken: it is taken, or somebody else has
// claimed the capture.
NAMED_ENUM(CaptureState, none, capturing, captured, selfieTaken)

// Tames the ridden animal. A player who stays on its back for long enough gets it for the zoo: the
// game stops, the player takes its picture, may give it another name, and rides on or goes home.
// The zoo then welcomes the new animals one by one.
//
//   AnimalCaptureController.cpp  the ring fills; from the capture to the search for a good picture
//   CaptureEnding.cpp            the picture is taken: back to the run, or to the zoo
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

  // ---- SelfieCamera and CapturePhotos, on the same object
  void UpdateCaptureCamera();
  void ResetCamera();
  void CaptureHighScorePicture();
  static std::string SELFIE_PATH();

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
  void LookForPicture(const AnimalVariantMetaBase& variant);
  void PlaceBackdrop();

  // ---- its end
  Routine TakePhoto();
  bool HasTamedBoss() const;  // the run is over then
  void ClearSelfieTextures();
  Routine FinishCaptureNormal();
  Routine FinishCaptureTutorial();
  Routine FinishCaptureSavannah();
  Routine FinishCaptureBoss();
  Routine FinishCaptureZooCoroutine(Ref<AnimalVariantMetaBase> animalToFocusOnArrival);
  void ShowWelcome(AnimalVariantMetaBase& variant);

  // ---- what the screens show
  Ref<Image> polaroidImg;
  Ref<Text> polaroidName, animalTitle, animalRarityText;
  Ref<SceneObject> aotdPanel;                                         // an animal of the day
  Ref<SceneObject> selfieEnvironmentRoot, selfieEnvironmentInstance;  // the world's backdrop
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
};

}  // namespace game
