#include "game/screens/UIBackController.h"

#include "engine/scene/Transform.h"
#include "game/screens/UIBack.h"

namespace game {

void UIBackController::Push(UIBack* uIBack) { hideUIs.push_back(uIBack); }

// Panels may close in any order: each takes only itself off.
void UIBackController::Pop(UIBack* uIBack) {
  std::erase_if(hideUIs, [&](const auto& open) { return !open || open == uIBack; });
}

bool UIBackController::LiesOver(const Transform& a, const Transform& b) {
  if (a.IsChildOf(&b)) return true;
  const Transform *above = &a, *below = &b;
  while (above->parent() && !below->IsChildOf(above->parent())) above = above->parent();
  if (!above->parent()) return false;
  while (below->parent() != above->parent()) below = below->parent();
  return above->siblingIndex() > below->siblingIndex();
}

UIBack* UIBackController::Front() const {
  UIBack* front = nullptr;
  for (size_t i = hideUIs.size(); i-- > 0;)
    if (UIBack* panel = hideUIs[i].get();
        panel && (!front || LiesOver(*panel->transform(), *front->transform())))
      front = panel;
  return front;
}

bool UIBackController::HideLatestUI() {
  UIBack* front = Front();
  if (front) front->Hide();  // which takes it off the list
  return front != nullptr;
}

}  // namespace game
