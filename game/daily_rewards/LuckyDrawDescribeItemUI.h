#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

class LuckyDrawData;

// A line of the list of prizes.
class LuckyDrawDescribeItemUI : public Component {
  COMPONENT(LuckyDrawDescribeItemUI, Component)
 public:
  void RefreshView(const LuckyDrawData& row);

 private:
  Needed<Text> describeText;
  Needed<Image> icon;
  Needed<SceneObject> rays;
};

}  // namespace game
