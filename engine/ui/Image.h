#pragma once
#include "engine/draw/Texture.h"
#include "engine/ui/Graphic.h"

namespace engine {

NAMED_ENUM(ImageKind, Simple, Sliced, Tiled, Filled)
// Radial fills turn about the centre, corner fills about the lower left corner.
NAMED_ENUM(FillMethod, Horizontal, Vertical, Radial90, Radial180, Radial360)
NAMED_ENUM(FillOrigin, Bottom, Left, Top, Right)

// A picture, or without one a plain shape: a rectangle, or one with round corners.
class Image : public Graphic {
  COMPONENT(Image, Graphic)
 public:
  SpriteRef sprite;
  ImageKind kind = ImageKind::Sliced;  // a sprite without borders is simply stretched
  bool preserveAspect = false;
  bool onlySprite = false;  // draws nothing while it holds no sprite
  FillMethod fillMethod = FillMethod::Horizontal;
  FillOrigin fillOrigin = FillOrigin::Left;  // where a fill begins
  float fillAmount = 1;
  bool fillClockwise = true;
  float pixelsPerUnit = 1;  // of the sprite's borders and tiles
  float corner = 0;         // radius of a plain shape's corners; half the height makes a pill
  float softness = 0;       // how wide a plain shape's edge fades

  void SetSprite(SpriteRef s) { sprite = std::move(s); }
  void SetColor(Color c) { color = c; }
  void SetNativeSize();

  void Fill(UiShape& shape, const Rect& rect, float scale) override;
  float Natural(int axis) override;
  bool HasNatural() const override { return sprite != nullptr; }
  uint64_t State() const override;

 private:
  void FillSliced(UiShape& shape, const Rect& rect) const;
  void FillTiled(UiShape& shape, const Rect& rect) const;
  void FillPlain(UiShape& shape, const Rect& rect, float scale) const;
  void CutToAmount(UiShape& shape, const Rect& rect) const;
};

}  // namespace engine
