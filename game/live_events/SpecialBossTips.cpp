/*
 * Words a boss's remaining plays and the gain of the next VIP level, choosing a separate term for
 * unlimited plays in each.
 */
#include "game/live_events/SpecialBossTips.h"

#include "engine/core/Localisation.h"
#include "game/core/FormatText.h"
#include "game/live_events/SpecialBossConstants.h"
#include "game/live_events/SpecialBossManager.h"
#include "game/live_events/SpecialBossVipTimesConfig.h"

namespace game {

SpecialBossTips SpecialBossTips::Of(const SpecialBossData& boss) {
  const auto* next = SpecialBossManager::Instance()->GetNextVipTimesConfig();
  // Without a next VIP row both texts are empty, the one about plays too, so a caller must cope
  // with empty strings.
  if (!next) return {};
  return {boss.MaxPlayTimes() == SpecialBossConstants::UNLIMITED
              ? Localisation::Term("bossChallenge_Infinite")
              : FormatTerm("bossChallenge_AttemptsLeft", {boss.AvailablePlayTimes()}),
          next->IsUnlimited() ? FormatTerm("bossChallengeVIP_Times_max", {next->vipLevel})
                              : FormatTerm("bossChallengeTips_1", {next->vipLevel, 3})};
}

}  // namespace game
