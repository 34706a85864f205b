#include "game/missions/UIMissionViewReturnPage.h"

#include "game/core/FormatText.h"
#include "game/run/GM.h"
#include "game/run/WorldManager.h"
#include "game/run/WorldMeta.h"

namespace game {

FIELDS(UIMissionViewReturnPage, desc)
HANDLERS(UIMissionViewReturnPage, UICallback_Return)

void UIMissionViewReturnPage::Initialise(UIMissionView*) {
  if (const WorldMeta* world = WorldManager::Instance()->GetSelectedWorld())
    desc->SetText(FormatTerm("barDeactivateBossMission", {world->areaNameLocalized()}));
}

void UIMissionViewReturnPage::UICallback_Return() { GM::Instance()->TransitionToNormalGame(); }

}  // namespace game
