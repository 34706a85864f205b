#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace engine {
class Image;
}

namespace game {

// The image on its object fades out and in again for ever.
class ImageFlashAnim : public Component {
  COMPONENT(ImageFlashAnim, Component)
 protected:
  void OnStart() override;
  void OnUpdate() override;

 private:
  float speed = 1;  // seconds from faded to shown
  Ref<Image> image_;
};

}  // namespace game
