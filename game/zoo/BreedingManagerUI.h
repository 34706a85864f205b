#pragma once
#include <vector>

#include "engine/animation/Animator.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/Singleton.h"

namespace game {

class AnimalVariantMeta;
class AnimalVariantMetaBase;
class BabyAnimal;
class EndGameBreedUI;
class EndGamePenFullUI;
class GoodsPicture;
class ZooAirshipBase;

// The screens of breeding: what shall become of a match after a run, and the cards that welcome the
// babies in the zoo.
class BreedingManagerUI : public Singleton<BreedingManagerUI> {
  COMPONENT(BreedingManagerUI, Singleton<BreedingManagerUI>)
 public:
  // ---- after a run
  void ShowEndGameBreedingUI();
  void HideEndGameBreedingUI();
  void BreedFull();  // shows the pairs in the pen
  void BreedFullBack();

  // ---- in the zoo: one card after another; the last baby is placed and selected
  void BreedingCompleteUISequence(const std::vector<Ref<AnimalVariantMetaBase>>& babies);
  bool isWelcoming() const;
  void ShowBaby(bool on);  // away while a window with animals of its own lies over it
  void UIResponse_BreedingCompleteContinue();
  void UIResponse_Share();

 private:
  Routine BreedingUISequence(Ref<AnimalVariantMetaBase> variant);
  void EndBreedingComplete();
  void AddBabyAnimalToEnclosure(ZooAirshipBase* airship, AnimalVariantMetaBase* variant);

  Needed<SceneObject> endGameBreedingUI;
  Needed<EndGameBreedUI> endGameBreedUI;
  Needed<EndGamePenFullUI> endGamePenFullUI;

  Needed<SceneObject> breedingCompleteRoot, options, header;
  Needed<Image> backing;
  Needed<Text> completeBabyName;
  Needed<GoodsPicture> babyRoot;
  Needed<Animator> modelAnim;
  Ref<BabyAnimal> spawnedBaby;
  Ref<AnimalVariantMetaBase> currentBreedingVariantMeta;
  std::vector<Ref<AnimalVariantMetaBase>> currentBreedQueue;
  Routine welcome_;  // until the card is there
};

}  // namespace game
