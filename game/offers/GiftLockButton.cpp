#include "game/offers/GiftLockButton.h"

#include "engine/scene/SceneObject.h"
#include "game/core/FormatText.h"
#include "game/offers/GiftModel.h"
#include "game/offers/OfferPackInfo.h"
#include "game/platform/KaltoNxoUtils.h"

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
  if (!_messageString.empty()) KaltoNxoUtils::ShowAlert("", _messageString, "确定");
}

}  // namespace game
