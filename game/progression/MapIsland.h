#pragma once
#include <vector>

#include "engine/ui/Image.h"
#include "game/Game.h"
#include "game/run/Area.h"

namespace game {

// The picture of a world on the map. Until the airship reaches it, it is a shape in the mist.
class MapIsland : public Component {
  COMPONENT(MapIsland, Component)
 public:
  void Show(bool isOpen);
  void SetPicture(const SpriteRef& picture);  // of another area
  Area area = Area::None;

 private:
  std::vector<Ref<Image>> pictures;
  std::string mistColor;  // of the palette
};

}  // namespace game
