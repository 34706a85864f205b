#pragma once
#include <string>

#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace engine {
class LayoutElement;
class Text;
}  // namespace engine

namespace game {

class GoodsPicture;

// The box that costs nothing, first among the store's offers. The player opens it and takes what is
// in it.
class OfferCoinOptionPanel : public Component {
  COMPONENT(OfferCoinOptionPanel, Component)
 public:
  void UpdateView();
  void OnRewardBoxOpen();
  void OnRewardGoods();

 private:
  Routine PlayBox(std::string state);
  void UpdateRewardInfo();
  Routine OpenRewardBoxAction();
  Routine MoveOut();

  Needed<GoodsPicture> rewardBoxAnimation;
  Needed<SceneObject> closed, infoObject;  // what is shown before and afterwards
  Needed<Text> coinText, energyText, boostText;
  Needed<LayoutElement> layoutElement;
};

}  // namespace game
