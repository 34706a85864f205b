#include "game/live_events/SpecialBossTips.h"

#include "engine/core/Localisation.h"
#include "game/core/FormatText.h"
#include "game/live_events/SpecialBossManager.h"
#include "game/live_events/SpecialBossVipTimesConfig.h"
#include "game/store/VipManager.h"

namespace game {

SpecialBossTips SpecialBossTips::Of(const SpecialBossData& boss) {
  const SpecialBossVipTimesConfig* next = SpecialBossManager::Instance()->GetNextVipTimesConfig();
  if (!next) return {};
  const bool unlimited = next->IsUnlimited() &&
                         VipManager::Instance()->vipUserData.GetCurrentVipLevel() >= next->vipLevel;
  return {unlimited ? Localisation::Term("bossChallenge_Infinite")
                    : FormatTerm("bossChallenge_AttemptsLeft", {boss.AvailablePlayTimes()}),
          next->IsUnlimited() ? FormatTerm("bossChallengeVIP_Times_max", {next->vipLevel})
                              : FormatTerm("bossChallengeTips_1", {next->vipLevel, 3})};
}

}  // namespace game
