#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace engine {
class LayoutElement;
class Text;
}  // namespace engine

namespace game {

class SpecialEventGiftData;

// A window with all that is in a gift.
class ChristmasGiftTipUI : public Component {
  COMPONENT(ChristmasGiftTipUI, Component)
 public:
  static void Open(const SpecialEventGiftData& gift);

 private:
  void RefreshView(const SpecialEventGiftData& gift);
  Needed<Text> title;
  Needed<Transform> content;
  Needed<LayoutElement> things;  // the list around it, as high as it needs to be
};

}  // namespace game
