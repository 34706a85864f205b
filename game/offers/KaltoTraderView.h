#pragma once
#include <vector>

#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

class TraderOption;

// The animals that are for sale today.
class KaltoTraderView : public Component {
  COMPONENT(KaltoTraderView, Component)
 public:
  void UpdateOfferVisuals();

 private:
  Needed<SceneObject> _allAnimalsTamed;  // instead, when there are none
  std::vector<Ref<TraderOption>> _traderOptionList;
};

}  // namespace game
