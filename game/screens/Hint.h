#pragma once
#include <string>

#include "game/Game.h"

namespace game {

// Something worth knowing, and which players read it. Numbers below 0 set no bound.
struct Hint {
  std::string localisationKey;  // the text is "hint" + key
  int minShipLevel = -1, maxShipLevel = -1;
  std::string animalVariantId;           // only for players who have tamed it
  bool mustNotHaveAnimalTamed = false;   // or only for the others,
  bool mustHaveBaseAnimalTamed = false;  // if they have tamed this one:
  std::string baseAnimalVariantId;
  bool mustNotHaveMadePurchase = false;
  // ---- for players with the node progression
  bool npsDeactivated = false;
  int npsArea = -1;
  int npsNodeMin = -1, npsNodeMax = -1;
  int npsNodeCountAfterGenusUnlock = -1;
};
RECORD(Hint, localisationKey, minShipLevel, maxShipLevel, animalVariantId, mustNotHaveAnimalTamed,
       mustHaveBaseAnimalTamed, baseAnimalVariantId, mustNotHaveMadePurchase, npsDeactivated,
       npsArea, npsNodeMin, npsNodeMax, npsNodeCountAfterGenusUnlock)

}  // namespace game
