#pragma once
#include <vector>

#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

class SubscribeEffectDescItemUI;
struct SubscribeModel;

// The benefits of a subscription, one below the other.
class SubscribeEffectDescList : public Component {
  COMPONENT(SubscribeEffectDescList, Component)
 public:
  void UpdateView(const SubscribeModel& model);

 private:
  Needed<SubscribeEffectDescItemUI> _effectDescItemUIPrefab;
  std::vector<Ref<SubscribeEffectDescItemUI>> _effectDescItemList;
};

}  // namespace game
