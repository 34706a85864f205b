#include "game/screens/UIBackController.h"

#include "game/screens/UIBack.h"

namespace game {

void UIBackController::Push(UIBack* uIBack) { hideUIs.push_back(uIBack); }

// Panels may close in any order: each takes only itself off.
void UIBackController::Pop(UIBack* uIBack) {
  std::erase_if(hideUIs, [&](const auto& open) { return !open || open == uIBack; });
}

bool UIBackController::HideLatestUI() {
  std::erase_if(hideUIs, [](const auto& open) { return !open; });
  if (hideUIs.empty()) return false;
  const Ref<UIBack> latest = hideUIs.back();  // its event takes it off the list
  latest->Hide();
  return true;
}

}  // namespace game
