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
  bool HideLatestUI();     // false: none is open
  UIBack* Newest() const;  // null: none is open

 private:
  std::vector<Ref<UIBack>> hideUIs;  // the newest last
};

}  // namespace game
