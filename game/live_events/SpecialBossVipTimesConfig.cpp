#include "game/live_events/SpecialBossVipTimesConfig.h"

#include <algorithm>
#include <cctype>

#include "game/core/KaltoNumbersUtils.h"
#include "game/core/Table.h"
#include "game/live_events/SpecialBossConstants.h"

namespace game {

static constexpr const char* kVipTimes = "Kalto/Config/SpecialBossVipTimes";
[[maybe_unused]] static const bool bossVipTimesChecked =
    CheckTable<SpecialBossVipTimesConfig>(kVipTimes);

std::vector<SpecialBossVipTimesConfig> SpecialBossVipTimesConfig::LoadVipTimesConfig() {
  return ReadTable<SpecialBossVipTimesConfig>(kVipTimes);
}

int SpecialBossVipTimesConfig::ExtraTimes() const {
  std::string word = value;
  std::transform(word.begin(), word.end(), word.begin(),
                 [](unsigned char c) { return static_cast<char>(std::tolower(c)); });
  return word == "max" ? SpecialBossConstants::UNLIMITED : KaltoNumbersUtils::ToInt(value);
}
bool SpecialBossVipTimesConfig::IsUnlimited() const {
  return ExtraTimes() == SpecialBossConstants::UNLIMITED;
}

}  // namespace game
