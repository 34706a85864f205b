#pragma once
#include <string>

#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace engine {
class Image;
}

namespace game {

// Base of an event's screens: its window in the zoo, its counter in a run.
class SpecialEventUIBase : public Component {
  COMPONENT(SpecialEventUIBase, Component)
 public:
  virtual void Initialise();  // once, when the event is there
  virtual void Show() { object()->SetActive(true); }
  virtual void Hide() { object()->SetActive(false); }

  virtual void RefreshCount() {}  // what it counts towards has changed

  virtual void OnGameEnd() {}
  virtual void OnGameRetry() {}
  virtual void OnGamePaused() {}
  virtual void OnGameResumed() {}
  // Turns to a page, and there to a kind of goods: "GiftExchange", "Lasso".
  virtual void ShowExchangeItem(const std::string& /*page*/, const std::string& /*item*/) {}

 protected:
  Ref<Image> tokenCostIconUI;  // shows what the event's tokens are
};

}  // namespace game
