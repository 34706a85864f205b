#pragma once
#include <cstdint>
#include <span>
#include <vector>

#include "engine/draw/Shaders.h"
#include "engine/draw/Texture.h"

namespace engine {

class Camera;

// While a camera rests, what stands still before it is drawn once and copied into each frame. Only
// where the processor draws: for a graphics card the copy is no less work.
class Backdrop {
 public:
  // All that the picture depends on besides the things in it.
  struct Look {
    const Camera* camera = nullptr;
    int width = 0, height = 0;
    Color background;
    Shaders::Frame frame;
  };
  // Each mark stands for one thing as it is drawn now: it changes whenever that would look
  // different. 0: it always does. False when all has to be drawn as usual; else `still` says which
  // things are left to the backdrop.
  bool Ask(const Look& look, std::span<const uint64_t> marks, std::vector<char>& still);
  void MakeRoom(int width, int height);    // ahead: it takes 5 ms
  bool isDrawn() const { return drawn_; }  // else they have to be drawn first, alone, and then
  void Take(unsigned framebuffer);
  void Show(unsigned framebuffer) const;
  void Tidy();  // each frame: gives its room back once nothing is kept

 private:
  void Watch(std::span<const uint64_t> marks, int64_t now);
  struct Thing {
    uint64_t mark;
    int64_t since;  // the frame from which on it stands
  };
  std::vector<Thing> things_, before_;  // sorted, as is what the backdrop shows:
  std::vector<uint64_t> shown_;
  Look look_;
  int64_t asked_ = -2, drawnIn_ = 0;  // frames
  bool drawn_ = false;
  TextureRef picture_;
};

}  // namespace engine
