#pragma once
#include <string>

#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

// What the last prize does, in the zoo.
class LuckyDrawHomeDescribeUI : public Component {
  COMPONENT(LuckyDrawHomeDescribeUI, Component)
 public:
  void SetIconAndDescription(SpriteRef sprite, const std::string& desc);
  void UIResponse_ClosePopup() { object()->SetActive(false); }

 private:
  Needed<Text> describeText;
  Needed<Image> describeIcon;
};

}  // namespace game
