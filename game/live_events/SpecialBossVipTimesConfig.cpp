/*
 * Reads the VIP rows from a config table and turns their text value into a number of extra plays.
 */
#include "game/live_events/SpecialBossVipTimesConfig.h"

#include "engine/core/Letters.h"
#include "game/core/KaltoNumbersUtils.h"
#include "game/core/Table.h"
#include "game/live_events/SpecialBossConstants.h"

namespace game {

static constexpr const char* kVipTimes = "Kalto/Config/SpecialBossVipTimes";
// Nothing reads this value; the variable is there so that its initialiser runs the table check at
// program start.
[[maybe_unused]] static const bool bossVipTimesChecked =
    CheckTable<SpecialBossVipTimesConfig>(kVipTimes);

std::vector<SpecialBossVipTimesConfig> SpecialBossVipTimesConfig::LoadVipTimesConfig() {
  return ReadTable<SpecialBossVipTimesConfig>(kVipTimes);
}

int SpecialBossVipTimesConfig::ExtraTimes() const {
  // "Max" and "MAX" count as well; any other text is read as a number, so "3" gives 3.
  return Lowercase(value) == "max" ? SpecialBossConstants::UNLIMITED
                                   : KaltoNumbersUtils::ToInt(value);
}
bool SpecialBossVipTimesConfig::IsUnlimited() const {
  // Asks ExtraTimes, so the rule for "max" stands in one place.
  return ExtraTimes() == SpecialBossConstants::UNLIMITED;
}

}  // namespace game
