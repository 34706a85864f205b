#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

class SubsribeRewardItemDescribe;
struct SubscribeModel;

// All that a subscription brings, in words.
class SubsribeRewardDescribe : public Component {
  COMPONENT(SubsribeRewardDescribe, Component)
 public:
  void Refresh(const SubscribeModel& model);
  void Hide();

 private:
  Needed<SceneObject> DescribesPanel;
  Needed<SubsribeRewardItemDescribe> rewardDescribe;  // template
  Ref<SceneObject> tipPanel;  // that only cat and dog take the advertisements away
};

}  // namespace game
