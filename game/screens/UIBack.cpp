#include "game/screens/UIBack.h"

#include "game/screens/UIControllerManager.h"

namespace game {

FIELDS(UIBack, _hideUIEvent)
HANDLERS(UIBack, Hide)

void UIBack::OnEnable() {
  if (UIControllerManager::InstanceExists())
    UIControllerManager::Instance()->uIBackController().Push(this);
}

void UIBack::OnDisable() {
  if (UIControllerManager::InstanceExists())
    UIControllerManager::Instance()->uIBackController().Pop(this);
}

}  // namespace game
