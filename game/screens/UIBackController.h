#pragma once
#include <vector>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

class UIBack;

// The open panels that the back key closes.
class UIBackController {
 public:
  void Push(UIBack* uIBack);
  void Pop(UIBack* uIBack);
  bool HideLatestUI();    // false: none is open
  UIBack* Front() const;  // the one that covers the others, or else the newest; null: none is open
  // Whether a is drawn after b on the same canvas.
  static bool LiesOver(const Transform& a, const Transform& b);

 private:
  std::vector<Ref<UIBack>> hideUIs;  // the newest last
};

}  // namespace game
