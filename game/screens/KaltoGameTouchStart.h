#pragma once
#include <functional>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// "Tap to start": covers the screen until the player taps anywhere.
class KaltoGameTouchStart : public Component {
  COMPONENT(KaltoGameTouchStart, Component)
 public:
  // False when it cannot be shown: then nobody will call back.
  static bool ShowGameStartTouchUI(std::function<void()> callback);
  void OnGameTouchStart();
  void SetTouchDelegate(std::function<void()> callback) { touchDelegate = std::move(callback); }

 private:
  void Start();
  std::function<void()> touchDelegate;
};

}  // namespace game
