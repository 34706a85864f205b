#include "game/events/SpecialEventPage.h"

#include "game/screens/TabGroup.h"

namespace game {

FIELDS(SpecialEventPage)

void SpecialEventPage::ShowTabItem(const std::string& tab) {
  if (const auto tabs = GetInChildren<TabGroup>(true)) tabs->SetDefaultTagName(tab);
}

}  // namespace game
