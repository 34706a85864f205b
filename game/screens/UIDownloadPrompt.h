#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace engine {
class Text;
}

namespace game {

// Asks whether new content shall be downloaded. The caller looks at `decision` each frame.
class UIDownloadPrompt : public Component {
  COMPONENT(UIDownloadPrompt, Component)
 public:
  enum class DecisionState { undecided, yes, no };
  DecisionState decision = DecisionState::undecided;

  void Display(const std::string& desc);  // how large the download is: "(12.34 MB)"
  void SetDesc(const std::string& desc);
  void Hide() {}  // UIController hides the panel
  void OnContinue();
  void OnCancel();

 private:
  Ref<Text> downloadSizeText;
};

}  // namespace game
