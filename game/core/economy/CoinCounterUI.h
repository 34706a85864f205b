#pragma once
#include "engine/scene/Component.h"
#include "engine/ui/LayoutElement.h"
#include "engine/ui/Text.h"
#include "game/core/economy/ShownCount.h"

namespace game {

// Shows the player's coins and counts along when they change. Its frame grows with the number.
class CoinCounterUI : public Component {
  COMPONENT(CoinCounterUI, Component)
 public:
  // Makes a counter as wide as its number. The element's minWidth is that without digits.
  static void FitWidth(const std::string& text, LayoutElement& size, Transform& frame);

 protected:
  void OnCreate() override;
  void OnEnable() override;
  void OnUpdate() override;
  virtual int64_t Amount() const;  // other counters show something else

 private:
  void Show();
  Ref<Text> coinText;
  Ref<LayoutElement> sizeAdjustElement;
  ShownCount coinsShown;
};

}  // namespace game
