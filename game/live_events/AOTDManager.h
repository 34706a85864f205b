#pragma once
#include "game/core/Singleton.h"
#include "game/core/save/PersistentValue.h"

namespace game {

class Animal;
class AnimalVariantMeta;
class AnimalVariantMetaBase;

// The animal of the day.
class AOTDManager : public Singleton<AOTDManager> {
  COMPONENT(AOTDManager, Singleton<AOTDManager>)
 public:
  void Initialise();
  bool AOTDIsCompleted() const;       // it is in the zoo
  int GetCatchedAnimalCount() const;  // of those, in the zoo
  int GetAOTDAnimalCount() const;     // that may be one
  bool IsAvailableForCapture(const AnimalVariantMeta* variant) const;
  void OnCapture(Animal* animal);
  void OnZooTransition();                                    // picks the next one
  void OnEndBreeding(const AnimalVariantMetaBase* variant);  // has a baby
  // The trader's screen has been open since this one was picked.
  CloudBool AOTDHasBeenViewed{"AOTDHasBeenViewed", PersistenceType::Latest};
};

}  // namespace game
