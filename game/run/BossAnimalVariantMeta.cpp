#include "game/run/BossAnimalVariantMeta.h"

#include "engine/core/Log.h"
#include "game/run/AnimalManager.h"
#include "game/run/AnimalVariantMeta.h"

namespace game {

AnimalVariantMetaBase* BossAnimalVariantMeta::GetCapturedReplacementMeta() const {
  if (!IsUsingCaptureReplacement()) return nullptr;
  AnimalVariantMeta* variant = AnimalManager::Instance()->GetAnimalVariant(captureReplacementId);
  if (!variant) Log::Error("Cannot find variant of {}", captureReplacementId);
  return variant;
}

}  // namespace game
