#pragma once
#include <string>

#include "engine/scene/RectTransform.h"
#include "engine/ui/Image.h"
#include "engine/ui/RawImage.h"
#include "engine/ui/Text.h"
#include "game/Game.h"
#include "game/run/Area.h"

namespace game {

// A stop of the airship's map, with the way that leads there.
class MapNode : public Component {
  COMPONENT(MapNode, Component)
 public:
  void SetInactive();  // still far
  void SetActive();    // reached
  void SetNext();
  void SetPathInactive();
  void SetPathActive();
  void SetPathNext();
  void PositionPath(Vec2 previous);  // from there to this stop
  void ShowAnimal(SpriteRef animal) const { picture->sprite = std::move(animal); }

  Ref<RawImage> path;  // none before the first stop
  Area area = Area::None;

 private:
  void Paint(const std::string& backingColor, bool isFar, bool isNext);
  void PaintPath(bool isShown, const std::string& colorName, TextureRef texture);

  Ref<Text> text;
  Ref<Image> backing, inset;
  Ref<Image> picture;  // of the animal that comes with the stop; a shadow of it while it is far
};

}  // namespace game
