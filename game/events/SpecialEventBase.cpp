#include "game/events/SpecialEventBase.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(SpecialEventBase, eventType, flagReplacement)

void SpecialEventBase::EarnTokens(int) { NotBuilt("SpecialEventBase::EarnTokens"); }
bool SpecialEventBase::IsEventUnlocked() const {
  NotBuilt("SpecialEventBase::IsEventUnlocked");
  return false;
}

void SpecialEventBase::AddLassoReward(const std::shared_ptr<LassoData>&) {
  engine::NotBuilt("SpecialEventBase::AddLassoReward");
}
void SpecialEventBase::ShowExchangeItem(const std::string&, const std::string&) {
  engine::NotBuilt("SpecialEventBase::ShowExchangeItem");
}

}  // namespace game
