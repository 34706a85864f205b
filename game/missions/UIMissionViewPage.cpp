#include "game/missions/UIMissionViewPage.h"

#include "game/missions/UIMissionView.h"

namespace game {

FIELDS(UIMissionViewPage)

void UIMissionViewPage::Initialise(UIMissionView* view) { missionView = view; }

}  // namespace game
