#pragma once
#include <functional>

#include "engine/scene/SceneObject.h"
#include "game/Game.h"
#include "game/store/PageTarget.h"

namespace game {

// The shop and its pages.
class ShopUI : public Component {
  COMPONENT(ShopUI, Component)
 public:
  void HideShop();
  void MoveToPage(PageTarget target, bool ignoreSales);
  void ClearAnalyticCallBack();            // of whoever wanted to open it
  std::function<void()> analyticCallback;  // told when the player opens it
};

}  // namespace game
