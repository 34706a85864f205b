#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

struct SubscribeModel;

// How long a subscription still runs; hidden while none does.
class SubscribeCountdownUI : public Component {
  COMPONENT(SubscribeCountdownUI, Component)
 public:
  void UpdateView(const SubscribeModel* model);  // null: the first that runs

 protected:
  void OnUpdate() override;

 private:
  Needed<SceneObject> rootObject;
  Needed<Text> _subscribeCountdownText;
  bool isNeedUpdateByPerFrame = false;  // no other component tells which one
  int shownAt_ = 0;                     // second
};

}  // namespace game
