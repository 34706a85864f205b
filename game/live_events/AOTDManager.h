#pragma once
#include "game/core/Singleton.h"

namespace game {

class Animal;
class AnimalVariantMeta;
class AnimalVariantMetaBase;

// The animal of the day.
class AOTDManager : public Singleton<AOTDManager> {
  COMPONENT(AOTDManager, Singleton<AOTDManager>)
 public:
  void Initialise();
  int GetAOTDAnimalCount() const;  // that may be one
  bool IsAvailableForCapture(const AnimalVariantMeta* variant) const;
  void OnCapture(Animal* animal);
  void OnZooTransition();                                    // picks the next one
  void OnEndBreeding(const AnimalVariantMetaBase* variant);  // has a baby
};

}  // namespace game
