#pragma once
#include "engine/scene/SceneObject.h"
#include "game/events/SpecialEventGiftData.h"

namespace engine {
class Text;
}

namespace game {

class PayGroup;

// One gift of an event, with what is in it and what it costs.
class ChristmasOptionPanel : public Component {
  COMPONENT(ChristmasOptionPanel, Component)
 public:
  void RefreshView(SpecialEventGiftData* gift);
  void OnPriceClick();  // in coins or badges
  void OnQuickPay();
  void OnSmsPay();
  void OnTipClick();  // all that is in it
  const SpecialEventGiftData* gift() const { return specialEventGiftData; }

 protected:
  void OnCreate() override;
  void OnDestroy() override;

 private:
  void UpdateState();
  void ShowMoney();
  void ShowPrice();
  bool CanPay() const;  // otherwise the player reads why

  Needed<Transform> content;      // counted things, side by side
  Needed<SceneObject> countItem;  // template of one
  Needed<Text> limitText;
  Needed<SceneObject> tipButton;
  Needed<PayGroup> pay;  // with money
  SpecialEventGiftData* specialEventGiftData = nullptr;
};

}  // namespace game
