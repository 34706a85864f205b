#pragma once
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

class GoodsPicture;
class RewardInfo;

// Something that a task brings.
class MediumEventsRewardItemUI : public Component {
  COMPONENT(MediumEventsRewardItemUI, Component)
 public:
  void RefreshView(RewardInfo& info);

 private:
  Needed<Text> nameTxt;
  Needed<GoodsPicture> iconImg;
};

}  // namespace game
