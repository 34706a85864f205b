#include "game/events/SpecialEventBase.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(SpecialEventBase, eventType, flagReplacement)

int SpecialEventBase::TokenCount() const {
  NotBuilt("SpecialEventBase::TokenCount");
  return 0;
}
bool SpecialEventBase::SpendTokens(int) {
  NotBuilt("SpecialEventBase::SpendTokens");
  return false;
}
void SpecialEventBase::AddDecorationReward(DecorationData*) {
  NotBuilt("SpecialEventBase::AddDecorationReward");
}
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
