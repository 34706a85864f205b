#pragma once
#include "engine/scene/Component.h"
#include "engine/ui/LayoutElement.h"
#include "engine/ui/Text.h"
#include "game/core/economy/ShownCount.h"

namespace game {

// Shows the player's coins and counts along when they change. Its frame grows with the number.
class CoinCounterUI : public Component {
  COMPONENT(CoinCounterUI, Component)
 protected:
  void OnEnable() override;
  void OnUpdate() override;
  virtual int64_t Amount() const;  // other counters show something else

 private:
  void Show();
  Ref<Text> coinText;
  Ref<LayoutElement> sizeAdjustElement;  // its minWidth is that of the frame without digits
  ShownCount coinsShown;
};

}  // namespace game
