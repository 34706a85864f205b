#pragma once
#include <optional>
#include <string>

#include "engine/core/Math.h"
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace engine {
class CanvasGroup;
class Image;
class Text;
}  // namespace engine

namespace game {

// One short message over the HUD: UIToast::ShowToast(text, 2). The next one takes its place.
class UIToast : public Component {
  COMPONENT(UIToast, Component)
 public:
  // Seconds; none: until the player closes it. The board is grey unless said otherwise.
  static void ShowToast(const std::string& text, float timer, std::optional<Color> boardColor = {});
  // Once the player stands in his zoo and has read the one before. It goes when he opens something
  // else, whose buttons it would cover, and comes again if he has hardly seen it.
  static Routine TellInZoo(std::string text, float seconds);
  static void HideLasting();  // one that waits for the player: what it speaks of has gone
  void Hide();

 private:
  void Show(const std::string& text, float seconds, Color boardColor);
  Routine ShowSequence();
  void Place();
  float HeightInWindow(const SceneObject& card) const;
  static Ref<UIToast> toastNode;
  Needed<CanvasGroup> board;
  Needed<Image> imgBoard;
  Needed<Text> toast;
  Needed<SceneObject> backButtonNode;
  float timer = 0;
  Routine showing_;
};

}  // namespace game
