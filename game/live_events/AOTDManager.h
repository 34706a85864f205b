#pragma once
#include <vector>

#include "game/core/Singleton.h"
#include "game/core/save/PersistentValue.h"

namespace game {

class Animal;
class AnimalVariantMeta;
class AnimalVariantMetaBase;

// The animal of the day. Some skins only run while they are it, until they have had a baby: the day
// is won by taming such an animal, or by its baby.
class AOTDManager : public Singleton<AOTDManager> {
  COMPONENT(AOTDManager, Singleton<AOTDManager>)
 public:
  void Initialise();
  AnimalVariantMeta* ActiveAnimal() const;  // null: none yet
  bool AOTDIsCompleted() const { return isComplete; }
  int GetAOTDAnimalCount() const { return static_cast<int>(aotdAnimals.size()); }  // that may be it
  int GetCatchedAnimalCount() const;  // of those, in the zoo
  bool IsAvailableForCapture(const AnimalVariantMeta* variant) const;
  bool IsShipUpgradeRequired(const AnimalVariantMeta* variant) const;  // before it runs

  void OnZooTransition();  // picks one if there is none
  void OnTimeElapsed();    // picks the next one; where none can be, the old one gets another day
  void OnCapture(Animal* animal);
  void OnEndBreeding(const AnimalVariantMetaBase* variant);  // has a baby

  // The trader's screen has been open since this one was picked.
  CloudBool AOTDHasBeenViewed{"AOTDHasBeenViewed", PersistenceType::Latest};

 private:
  void Complete(const AnimalVariantMetaBase* variant);

  std::vector<Ref<AnimalVariantMeta>> aotdAnimals;
  Ref<AnimalVariantMeta> activeAOTDAnimalMeta;
  CloudString AOTDActiveAnimalId{"AOTDActiveAnimalId", PersistenceType::Latest};
  CloudBool isComplete{"AOTDIsComplete", PersistenceType::Latest};
};

}  // namespace game
