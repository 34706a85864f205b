#include "game/progression/UnlockPointRefresh.h"

#include "game/core/FormatText.h"
#include "game/core/KaltoEventManager.h"
#include "game/progression/UnlockAreaManager.h"

namespace game {

FIELDS(UnlockPointRefresh, unlockPointTxt)
HANDLERS(UnlockPointRefresh, OnMapUpgradeClick)

void UnlockPointRefresh::OnCreate() {
  KaltoEventManager::Instance()->Register(KaltoEventKey::REFRESH_UNLOCK_POINT, this,
                                          &UnlockPointRefresh::RefreshUnlockPoint);
}
void UnlockPointRefresh::RefreshUnlockPoint() {
  if (unlockPointTxt)
    unlockPointTxt->text =
        FormatTerm("bossChallenge_Extra", {UnlockAreaManager::Instance()->GetUnlockPointNum()});
}
void UnlockPointRefresh::OnMapUpgradeClick() { UnlockAreaManager::Instance()->UpgradeShip(); }

}  // namespace game
