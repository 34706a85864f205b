#pragma once
#include <functional>
#include <string>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// A page of the net within the game, shown by the phone.
class KaltoWebView : public Component {
  COMPONENT(KaltoWebView, Component)
 public:
  static constexpr const char* AUTO_CLOSE = "AutoClose";  // what a page says to be closed
  std::function<void(const std::string& msg)> handler;    // what the page says
  void Load(const std::string& url);
  void Close();
  void OnWebMessage(const std::string& msg);

 protected:
  void OnDestroy() override { Close(); }
};

}  // namespace game
