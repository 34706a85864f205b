#include "game/store/subscriptions/SubscribeEffectNewItemUI.h"

#include "engine/scene/SceneObject.h"
#include "game/store/subscriptions/SubscribeEffectText.h"

namespace game {

FIELDS(SubscribeEffectNewItemUI, infoText, plusType)

bool SubscribeEffectNewItemUI::RefreshSubscribeEffect() {
  std::string text = SubscribedEffect(plusType, RunningPrize);
  if (text.empty()) text = OwnEffect(plusType, RunningPrize);
  infoText->SetText(text);
  object()->SetActive(!text.empty());
  return !text.empty();
}

}  // namespace game
