#pragma once
#include <vector>

#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "game/Game.h"
#include "game/store/SubscribePlusType.h"

namespace game {

// Tells on a screen what subscriptions bring there. Among the tickets it only shows that something
// multiplies them.
class SubscribeEffectUI : public Component {
  COMPONENT(SubscribeEffectUI, Component)
 protected:
  void OnCreate() override;
  void OnDestroy() override;
  void OnEnable() override;
  void OnUpdate() override;

 private:
  void RefreshSubscribeEffect();
  void RefreshTicketRadioEffectUi();

  Needed<SceneObject> showRoot;  // seen while there is something to tell
  std::vector<SubscribePlusType> effectList;
  Ref<Text> effectDescText;
  bool isNeedUpdateByPerFrame = true;  // false: it stands among the tickets
};

}  // namespace game
