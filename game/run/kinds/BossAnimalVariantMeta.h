#pragma once
#include "game/run/kinds/AnimalVariantMetaBase.h"

namespace game {

// A variant that is ridden in boss missions only.
class BossAnimalVariantMeta : public AnimalVariantMetaBase {
 public:
  std::string
      captureReplacementId;  // the regular variant that the player gets for it; may be empty
  bool specialBoss = false;  // of the boss challenge, not of a boss mission

  bool IsCantBeBreed() const override { return true; }
  bool IsUsingCaptureReplacement() const { return !captureReplacementId.empty(); }
  AnimalVariantMetaBase* GetCapturedReplacementMeta() const;
  // The animal that the player gets for taming `ridden`, a boss or not.
  static AnimalVariantMetaBase* TamedAs(AnimalVariantMetaBase* ridden);
};
RECORD(BossAnimalVariantMeta, id, animationOverrideId, materialOverride, usedInAOTD,
       animalVariantRarity, captureReplacementId, specialBoss)

}  // namespace game
