/*
 * Finds the regular variant that a player gets for taming a boss, by looking up the boss's
 * replacement id.
 */
#include "game/run/kinds/BossAnimalVariantMeta.h"

#include "engine/core/Log.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalVariantMeta.h"

namespace game {

AnimalVariantMetaBase* BossAnimalVariantMeta::GetCapturedReplacementMeta() const {
  if (!IsUsingCaptureReplacement()) return nullptr;
  AnimalVariantMeta* variant = AnimalManager::Instance()->GetAnimalVariant(captureReplacementId);
  if (!variant) Log::Error("Cannot find variant of {}", captureReplacementId);
  return variant;
}
AnimalVariantMetaBase* BossAnimalVariantMeta::TamedAs(AnimalVariantMetaBase* ridden) {
  const auto* boss = dynamic_cast<const BossAnimalVariantMeta*>(ridden);
  // Non-bosses, null and bosses without a replacement come back unchanged; a replacement id that
  // is not found gives null.
  return boss && boss->IsUsingCaptureReplacement() ? boss->GetCapturedReplacementMeta() : ridden;
}

}  // namespace game
