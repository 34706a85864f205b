#pragma once
#include <string>

#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

class PayGroup;

// Stands where a video's button would: some words, and the ways in which the player gets the same
// without the video.
class ChinaChannelPanel : public Component {
  COMPONENT(ChinaChannelPanel, Component)
 public:
  // Those that are left out are not offered.
  struct Ways {
    std::string product = "";  // for money
    std::string coins = "";    // what its button says
    std::string held = "";     // one that was paid before: what its button says
  };
  void SetText(const std::string& text, const std::string& note = "");
  void SetTime(const std::string& text);  // which changes while the rest stays
  void Offer(const Ways& ways);

 private:
  Needed<Text> infoText, noteText;
  Needed<PayGroup> payGroup;
  Ref<SceneObject> coinButton, heldButton;
  Ref<Text> coinText, heldText;
};

}  // namespace game
