#pragma once
#include "engine/ui/Graphic.h"

namespace engine {

// A whole texture or part of it, also one that a camera draws into. Beyond 0 to 1 it repeats.
class RawImage : public Graphic {
  COMPONENT(RawImage, Graphic)
 public:
  TextureRef texture;
  Rect uvRect{0, 0, 1, 1};

  void SetTexture(TextureRef t) { texture = std::move(t); }
  void Fill(UiShape& shape, const Rect& rect, float scale) override;
  uint64_t State() const override;
};

}  // namespace engine
