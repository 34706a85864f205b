/*
 * Chooses the picture anew whenever the button is enabled.
 */
#include "game/store/subscriptions/SubscribeReviveEffectUI.h"

#include "game/store/SubscribeManager.h"

namespace game {

FIELDS(SubscribeReviveEffectUI, objectImage, replaceSptrite)

void SubscribeReviveEffectUI::OnEnable() {
  // Remembered once, before the first exchange; later the image may already hold the replacement.
  if (!oldSprite) oldSprite = objectImage->sprite;
  const bool lent =
      SubscribeManager::Instance()->IsSupportAddValueByType(SubscribePlusType::ReviveEveryGame);
  objectImage->SetSprite(lent ? replaceSptrite.Get() : oldSprite);
}

}  // namespace game
