// What stands still before a resting camera comes from its backdrop.
#include <algorithm>

#include "engine/core/StateHash.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Graphics.h"
#include "engine/draw/RenderSettings.h"
#include "engine/draw/View.h"

namespace engine {

static void AddJoints(StateHash& state, const DrawItem& item) {
  for (int i = 0; i < item.jointCount; ++i) state << item.joints[i];
}

void View::MakeRoom() {
  FindTarget();
  SetUpShadow();
  if (MayRest()) backdrop_.MakeRoom(width_, height_);
}

void View::Tidy() { backdrop_.Tidy(); }

bool View::MayRest() const {
  return Graphics::software() && RenderSettings::keepsStill && !evenly_ && !camera_.target &&
         (flat_ || !shadowsOn_) && camera_.viewport == Rect{0, 0, 1, 1} &&
         (camera_.clear == ClearKind::Sky || camera_.clear == ClearKind::Color);
}

bool View::FindStill() {
  marks_.clear();
  for (size_t i = 0; i < solid_.size(); ++i) {
    const DrawItem& item = list_.items[solid_[i].item];
    StateHash state;
    state << item.mesh->state() << item.part << looks_[solid_[i].item].abilities
          << item.material->bothSides << drawn_.copies[i];
    const TextureRef* texture = item.material->MainTexture();
    if (texture) state << (*texture)->state();
    AddJoints(state, item);
    const bool changes = texture && (*texture)->framebuffer();  // a camera draws into it
    marks_.push_back(changes ? 0 : state.value());
  }
  for (const Entry& e : casting_) {
    const DrawItem& item = list_.items[e.item];
    StateHash state;
    state << (item.shade ? item.shade : item.mesh)->state() << item.part << item.place;
    AddJoints(state, item);
    marks_.push_back(state.value());
  }
  const bool sky = camera_.clear == ClearKind::Sky;
  return backdrop_.Ask({&camera_, width_, height_, sky ? Color() : camera_.background, frame_},
                       marks_, still_);
}

// How many there are. `first`: of their marks; `copy`: the first of their copies.
size_t View::PutStillFirst(std::vector<Entry>& entries, size_t first, size_t copy) {
  Copy* copies = drawn_.copies.data() + copy;
  static std::vector<Entry> moving;
  static std::vector<Copy> movingCopies;
  moving.clear();
  movingCopies.clear();
  size_t n = 0;
  for (size_t i = 0; i < entries.size(); ++i) {
    if (still_[first + i]) {
      copies[n] = copies[i];
      entries[n++] = entries[i];
    } else {
      movingCopies.push_back(copies[i]);
      moving.push_back(entries[i]);
    }
  }
  std::copy(moving.begin(), moving.end(), entries.begin() + static_cast<std::ptrdiff_t>(n));
  std::copy(movingCopies.begin(), movingCopies.end(), copies + n);
  return n;
}

}  // namespace engine
