#pragma once
#include "engine/ui/Text.h"
#include "game/Game.h"
#include "game/store/SubscribePlusType.h"

namespace game {

// A line of SubscribeEffectNewUI.
class SubscribeEffectNewItemUI : public Component {
  COMPONENT(SubscribeEffectNewItemUI, Component)
 public:
  bool RefreshSubscribeEffect();  // false: there is nothing to tell, and it is hidden

 private:
  Needed<Text> infoText;
  SubscribePlusType plusType = SubscribePlusType::RareAnimalRadio;
};

}  // namespace game
