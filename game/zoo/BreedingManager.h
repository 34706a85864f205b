#pragma once
#include <string>

#include "engine/core/Names.h"
#include "engine/draw/Texture.h"
#include "game/core/Singleton.h"
#include "game/zoo/BreedingData.h"

namespace game {

class Animal;
class AnimalMeta;
class AnimalVariantMeta;
class AnimalVariantMetaBase;

// What the player has answered to the offer after a run.
NAMED_ENUM(EndGameBreedingState, WaitingForResponse, BeginBreeding, FastForwardBreeding,
           DiscardMatch, CancelBreeding, InsufficientFunds, Complete)

// Runs breeding: matches found in runs, and the babies that come of them.
class BreedingManager : public Singleton<BreedingManager> {
  COMPONENT(BreedingManager, Singleton<BreedingManager>)
 public:
  // ---- during a run
  void OnSpawnAnimal(Animal* animal);  // may mark it as a match
  void OnAnimalRidden(Animal* animal);
  void OnCapture(Animal* animal);                                    // claims a match
  bool CanCaptureAnimal(const Animal* animal, bool& handled) const;  // handled: it is a match
  AnimalVariantMetaBase* GetCapturedBreedVariant() const;            // null: not yet
  void MarkAnimalForBreeding(bool value) { hasMarkedAnimalForBreeding = value; }

  // ---- between runs
  void OnGameTransition();
  void OnGameRetry();
  void OnGameEnd();
  void OnZooTransition();
  Routine EndGameBreedSequence();  // after a run: offers to breed a match that was tamed
  void UIResponse(EndGameBreedingState response);

  // ---- breeding
  void FastForwardBreeding(int index, bool isPostShop, bool isIgnoreCost);
  void UpdateBreedingProgress(int index);  // below 0: of all places
  void OnBreedComplete(AnimalVariantMetaBase* variant);
  void HandleSuccessfulBreed();
  Routine HandleSuccessfulBreedCoroutine();                  // welcomes the babies
  AnimalVariantMetaBase* GetSuccessfulBreedVariant() const;  // the last one; null: none
  void ClearSuccessfulBreedVariant();
  bool IsPendingSuccessfulBreed() const { return !breedingData.successfulBreedList.empty(); }
  bool HasSuccessfulBreeds() const;  // in this airship, which welcomes them first
  bool IsBreedingPenUnlocked() const;
  void npsOnActiveNodeUnlocked();

  int GetBabiesCollectedInGenus(const AnimalMeta* kind) const;
  int GetPossibleBabiesInGenus(const AnimalMeta* kind) const;
  int GetEndangeredBabiesCollectedInGenus(const AnimalMeta* kind) const;
  int GetBabyCollectionCount() const;
  int GetTotalPossibleBabyCount() const;
  void LogBredAnimals();

  int unlockShipLevel = 3;      // of the regular airship, for the pen
  float breedingMaxTime = 24;   // in halves of a day
  float breedingCostScale = 1;  // times a cruise's worth for half a day's wait
  SpriteRef captureIcon;        // of the ring around a match
  std::string captureIconColor, captureFillColor;
  int npsUnlockNode = 1;
  bool hasMarkedAnimalForBreeding = false;  // a match runs in the herd
  EndGameBreedingState endGameBreedingState = EndGameBreedingState::Complete;
  Ref<Animal> lastAnimalCaptureAttempt;  // the match that was ridden last
  BreedingData breedingData;

 private:
  bool MayBeMatch(const Animal* animal);
  static bool DrawMatch(const Animal* animal);
  void ForgetMatch();
  Routine ShowHearts();
  Routine HandleUIResponse();  // until the player has decided
  int CountBabies(const AnimalMeta* kind, bool (*counts)(AnimalVariantMeta&)) const;

  bool isProcessingSuccessfulBreed = false;
  int agreedCost_ = 0;  // coins that the player lacked when he was led to the shop
};

}  // namespace game
