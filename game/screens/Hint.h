#pragma once
#include <string>

#include "game/Game.h"
#include "game/run/kinds/GenusName.h"

namespace game {

// Something worth knowing, and who should read it. Numbers below 0 set no bound.
struct Hint {
  std::string localisationKey;       // the text is "hint" + key
  GenusName kind = GenusName::none;  // that it tells of: not before it runs with the herd
  int minShipLevel = -1, maxShipLevel = -1;
  std::string animalVariantId;           // only in its world, for who has tamed it
  bool mustNotHaveAnimalTamed = false;   // only for who has not
  bool mustHaveBaseAnimalTamed = false;  // but has tamed this one:
  std::string baseAnimalVariantId;
  bool mustNotHaveMadePurchase = false;
  bool mustNotFlickToJump = false;
  // ---- for players with the node progression
  bool npsDeactivated = false;
  int npsArea = -1;
  int npsNodeMin = -1, npsNodeMax = -1;
  int npsNodeCountAfterGenusUnlock = -1;
};
RECORD(Hint, localisationKey, kind, minShipLevel, maxShipLevel, animalVariantId,
       mustNotHaveAnimalTamed, mustHaveBaseAnimalTamed, baseAnimalVariantId,
       mustNotHaveMadePurchase, mustNotFlickToJump, npsDeactivated, npsArea, npsNodeMin, npsNodeMax,
       npsNodeCountAfterGenusUnlock)

}  // namespace game
