#include "game/events/SpecialEventWelcome.h"

#include "engine/ui/Text.h"
#include "game/core/save/KaltoPrefs.h"
#include "game/events/SpecialEventBase.h"
#include "game/events/SpecialEventManager.h"
#include "game/screens/GoodsPicture.h"

namespace game {

FIELDS(SpecialEventWelcome, rules, title, picture)
HANDLERS(SpecialEventWelcome, Enter)

static constexpr const char* kRead = "CNYOnboardingComplete";
bool SpecialEventWelcome::WasRead() { return KaltoPrefs::GetInt(kRead) != 0; }

void SpecialEventWelcome::OnEnable() {
  const auto& event = SpecialEventManager::Instance()->activeEvent;
  if (!event) return;
  rules->SetTerm(event->RulesTerm());
  if (title) title->SetTerm(event->TitleTerm());
  if (picture) picture->ShowIcon(event->tokensCollectedIcon.Get());
  KaltoPrefs::SetInt(kRead, 1);
  KaltoPrefs::Save();
}

// The event may have ended while this was read.
void SpecialEventWelcome::Enter() {
  const auto events = SpecialEventManager::Instance();
  if (events->Unlocked()) events->ShowMenuUI("welcome");
}

}  // namespace game
