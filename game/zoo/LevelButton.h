#pragma once
#include <string>

#include "engine/ui/Image.h"
#include "game/Game.h"

namespace game {

// One dot in the row of an enclosure's levels.
class LevelButton : public Component {
  COMPONENT(LevelButton, Component)
 public:
  void SetLocked() { Paint(node, lockedInnerColor); }
  void SetUnlocked() { Paint(node, unlockedInnerColor); }
  void SetFocus() { Paint(node, focusInnerColor); }  // the one that comes next
  void SetRing(const std::string& color) { Paint(ring, color); }
  void ShowBar(bool shown);

 private:
  static void Paint(const Needed<Image>& part, const std::string& color);

  // Names of the palette.
  std::string lockedInnerColor = "habitatDark", unlockedInnerColor = "habitatHighlight",
              focusInnerColor = "habitatHighlightDim";
  Needed<Image> node, ring, bar;
};

}  // namespace game
