#include "game/missions/UIMissionViewPage.h"

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "game/missions/UIMissionView.h"

namespace game {

FIELDS(UIMissionViewPage)

void UIMissionViewPage::Initialise(UIMissionView* view) { missionView = view; }

void UIMissionViewPage::SetWholeRow(bool tappable) {
  const auto row = Get<Button>();
  if (!row) return;
  row->interactable = tappable;
  if (const auto card = Get<Image>()) card->raycastTarget = tappable;  // else taps go through
}

}  // namespace game
