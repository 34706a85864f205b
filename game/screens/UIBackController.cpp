#include "game/screens/UIBackController.h"

#include "game/screens/TutorialTextBox.h"
#include "game/screens/UIBack.h"

namespace game {

void UIBackController::Push(UIBack* uIBack) {
  TutorialTextBox::EndAdvice();  // it would lie on the panel
  hideUIs.push_back(uIBack);
}

// Panels may close in any order: each takes only itself off.
void UIBackController::Pop(UIBack* uIBack) {
  std::erase_if(hideUIs, [&](const auto& open) { return !open || open == uIBack; });
}

UIBack* UIBackController::Newest() const {
  return hideUIs.empty() ? nullptr : hideUIs.back().get();
}

bool UIBackController::HideLatestUI() {
  UIBack* newest = Newest();
  if (newest) newest->Hide();  // which takes it off the list
  return newest != nullptr;
}

}  // namespace game
