#pragma once
#include "engine/ui/Image.h"
#include "game/Game.h"

namespace game {

class npsNode;

// The ground of a node's page, and the edge where that of the node before it begins.
class npsZigZag : public Component {
  COMPONENT(npsZigZag, Component)
 public:
  void Setup(const npsNode& nodeActive, const npsNode* nodePrev);

 private:
  Needed<Image> zigZagTop, zigZagBottom, zigZagShadow;
  Needed<Image> zigZagTopLocked, zigZagBottomLocked;  // darken what the player hasn't reached
  SpriteRef worldDivider, nodeDivider;                // between areas, and within one
};

}  // namespace game
