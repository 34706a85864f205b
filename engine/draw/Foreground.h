#pragma once
#include <cstdint>
#include <span>
#include <vector>

#include "engine/draw/Pen.h"
#include "engine/draw/Texture.h"

namespace engine {

class Camera;

// While elements of a canvas stand still before the scene, their picture is kept. Where it hides
// all behind it, it is copied, which costs next to nothing: only rims and what is clear are still
// drawn. Only where the processor draws.
class Foreground {
 public:
  // All that the picture depends on besides the elements.
  struct Look {
    const Camera* camera = nullptr;
    int width = 0, height = 0;
    Mat4 lens{1};
  };
  // Each mark stands for one element as it is drawn now. How many of the first are left to it?
  size_t Ask(const Look& look, std::span<const uint64_t> marks);
  bool isDrawn() const { return drawn_; }  // else they have to be drawn first, into this:
  unsigned framebuffer() const { return picture_->framebuffer(); }
  void Take();  // once they are
  void Show(unsigned framebuffer, Pen& pen);
  void Tidy();  // each frame: gives its room back when it was not needed for long

 private:
  struct Area {
    int x, y, right, top;  // pixels
  };
  void AddRuns(const std::vector<char>& kinds, char kind, int y, std::vector<Area>& to) const;
  void MakeRims(const std::vector<Area>& rims);

  struct Element {
    uint64_t mark;
    int64_t since;  // the frame from which on it stands
  };
  std::vector<Element> elements_;
  std::vector<uint64_t> shown_;
  Look look_;
  int64_t asked_ = -2, drawnIn_ = 0;  // frames
  bool drawn_ = false;
  TextureRef picture_;
  std::vector<Area> solid_;
  Mesh rims_;
  CopyBuffer copy_;
};

}  // namespace engine
