#include "game/store/subscriptions/SubscribeActionCallBack.h"

#include "engine/scene/SceneObject.h"

namespace game {

FIELDS(SubscribeActionCallBack, uiAnim)

void SubscribeActionCallBack::OnEnable() {
  if (uiAnim) StartRoutine(WaitForEnd());
}
Routine SubscribeActionCallBack::WaitForEnd() {
  do co_await NextFrame();
  while (uiAnim->CurrentState().normalisedTime < 1);
  object()->SetActive(false);
  if (actionCallback) actionCallback();
}

}  // namespace game
