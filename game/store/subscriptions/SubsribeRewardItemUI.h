#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "game/Game.h"

namespace game {

struct SubscribeModel;
struct SubscribeRewardItemData;

// One thing that a subscription brings.
class SubsribeRewardItemUI : public Component {
  COMPONENT(SubsribeRewardItemUI, Component)
 public:
  void Refresh(const SubscribeRewardItemData& data, const SubscribeModel& model, bool isHasAddIcon);

 private:
  Needed<Image> icon, background;
  Needed<SceneObject> addIcon;
};

}  // namespace game
