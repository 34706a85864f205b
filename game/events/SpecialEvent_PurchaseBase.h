#pragma once
#include "engine/scene/SceneObject.h"
#include "game/events/SpecialEventReward.h"

namespace game {

class Goods;
class SpecialEventBase;

// One thing in an event's window that is sold for its tokens. Each kind of reward is a class: what
// it shows, when it is owned or locked, and how it is given.
class SpecialEvent_PurchaseBase : public Component {
  COMPONENT(SpecialEvent_PurchaseBase, Component)
 public:
  // A tile below the grid. Null, and an error, for a reward that there is not.
  static SpecialEvent_PurchaseBase* Make(const SpecialEventReward& reward, Transform& grid);

  void OnMenuUIShow() { UpdatePurchaseButtons(); }
  // Among its neighbours: the animals of the birthday of 2021 and what can be bought come first,
  // what the player has last. So the last of the event's list that can be bought leads.
  virtual void Sort();
  void UIResponse_Purchase();  // its button was tapped

 protected:
  virtual bool ShowGoods(Goods& goods) = 0;  // picture and name; false: there is no such thing
  virtual bool IsPurchased() const = 0;
  virtual bool IsLocked() const { return false; }
  virtual void TellWhyLocked() {}
  virtual void Buy(SpecialEventBase& event);  // takes the tokens
  virtual void Give() {}                      // paid; in one save with that
  virtual void UpdatePurchaseButtons();

  Goods& goods() const;
  SpecialEventReward reward;
};

}  // namespace game
