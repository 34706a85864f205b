#pragma once
#include <functional>
#include <string>

#include "engine/core/Object.h"
#include "engine/draw/Texture.h"
#include "game/Game.h"

namespace game {

class AdVideoBusinessUI;
class OfferBar;
class UIMissionViewOfferPage;

// What the game's screens get for videos: a bar among the results, which multiplies what the run
// has brought, the button of a cruise, and the look of the revive's video.
class AdVideoUIController {
 public:
  using Action = std::function<void(UIMissionViewOfferPage*)>;

  void Init();
  bool DisplayDoubleCoinBar(const std::string& text);
  bool DoubleBar(const std::string& text, SpriteRef buttonIcon, SpriteRef contentIcon,
                 Action action);
  bool DisplayDoublePresentBar(const std::string& msg, SpriteRef buttonIcon, SpriteRef presentIcon,
                               Action action);
  void InitDoubleCoinBar();
  void DoubleCallBack(const std::string& text);  // the bar tells what there was for the video
  void UpdateBusinessText(const std::string& text);

 private:
  Ref<OfferBar> doubleVideoBar;
  Ref<AdVideoBusinessUI> adVideoBusinessUI;  // missing where the publisher offers no such video
};

}  // namespace game
