#pragma once
#include "engine/ui/Image.h"
#include "game/Game.h"

namespace game {

class npsNode;
struct LazySprite;

// A place for something of the area on a node's page. The same page always shows the same.
class npsProgressionNodeDecorationSpot : public Component {
  COMPONENT(npsProgressionNodeDecorationSpot, Component)
 public:
  void Refresh(const npsNode& node, int pageIndex);
  void Hide() { image->SetEnabled(false); }

 private:
  void Show(const LazySprite& picture, float size, Vec3 scale);

  Needed<Image> image;
  bool canBeMediumDecoration = false, canBeLargeDecoration = false;
  int index = 0;  // of the spot on its page
};

}  // namespace game
