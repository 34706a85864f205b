#include "game/offers/GiftLockButton.h"

#include "engine/scene/SceneObject.h"
#include "game/core/FormatText.h"
#include "game/offers/GiftModel.h"
#include "game/offers/OfferPackInfo.h"
#include "game/platform/KaltoNxoUtils.h"
#include "game/progression/ZooAirshipUpgradeManager.h"

namespace game {

FIELDS(GiftLockButton)
HANDLERS(GiftLockButton, OnClickLockButton)

void GiftLockButton::UpdateLockMessage(const GiftModel& model, bool isLock) {
  object()->SetActive(isLock);
  _messageString = FormatTerm("GIFT_UNLOCK_TIPS", {model.userLevel});
}
void GiftLockButton::UpdateOfferPackLockMessage(const OfferPackInfo& info, bool isLock) {
  object()->SetActive(isLock);
  _messageString = info.lockedDesc;
}

void GiftLockButton::OnClickLockButton() {
  if (_messageString.empty()) return;
  const int level = ZooAirshipUpgradeManager::Instance()->GetUserLevel();  // shown nowhere else
  KaltoNxoUtils::ShowAlert("", _messageString + "\n" + FormatTerm("yourShipLevel", {level}),
                           "确定");
}

}  // namespace game
