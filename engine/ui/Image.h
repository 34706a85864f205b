#pragma once
#include "engine/draw/Texture.h"
#include "engine/ui/Graphic.h"

namespace engine {

// Filled: like a clock, from the top on.
NAMED_ENUM(ImageKind, Simple, Sliced, Tiled, Filled)

// A picture, or without one a plain shape: a rectangle, or one with round corners.
class Image : public Graphic {
  COMPONENT(Image, Graphic)
 public:
  SpriteRef sprite;
  ImageKind kind = ImageKind::Sliced;  // a sprite without borders is simply stretched
  bool preserveAspect = false;
  bool onlySprite = false;  // draws nothing while it holds no sprite
  float fillAmount = 1;     // of a Filled one
  float corner = 0;         // radius of a plain shape's corners; half the height makes a pill

  void SetSprite(SpriteRef s) { sprite = std::move(s); }
  void SetColor(Color c) { color = c; }

  void Fill(UiShape& shape, const Rect& rect, float scale) override;
  float Natural(int axis) override;
  bool HasNatural() const override { return sprite != nullptr; }
  uint64_t State() const override;

 private:
  void FillSliced(UiShape& shape, const Rect& rect) const;
  void FillTiled(UiShape& shape, const Rect& rect) const;
  void FillPlain(UiShape& shape, const Rect& rect, float scale) const;
};

}  // namespace engine
