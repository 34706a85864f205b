#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace engine {
class Image;
}

namespace game {

// The handle of a scroll bar that fades away when its list has come to rest.
class FadingScrollbar : public Component {
  COMPONENT(FadingScrollbar, Component)
 public:
  void ValueChanged();  // its list has moved

 protected:
  void OnCreate() override;
  void OnUpdate() override;

 private:
  void SetAlpha(float alpha);
  float fadeDuration = 0.5f, fadeHold = 0.5f;  // seconds
  float fadeTimer = 0;
  Ref<Image> image_;
  float startAlpha = 1, a = 1;
};

}  // namespace game
