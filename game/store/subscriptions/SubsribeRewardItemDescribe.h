#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

struct SubscribeRewardItemData;

// One thing that a subscription brings, in words.
class SubsribeRewardItemDescribe : public Component {
  COMPONENT(SubsribeRewardItemDescribe, Component)
 public:
  void Refresh(const SubscribeRewardItemData& data);

 private:
  Needed<Image> icon;
  Needed<Text> title, describe;
};

}  // namespace game
