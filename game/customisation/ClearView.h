#pragma once
#include <initializer_list>
#include <vector>

#include "engine/scene/Transform.h"
#include "game/screens/Hud.h"

namespace game {

// Parts of the screen that stand before the stage: the results of a run, the shop, the zoo's cards.
// They are too small to see while this lives: hidden, they would lose their place.
class ClearView {
 public:
  // Before a stage that is named, all screens below it too.
  explicit ClearView(std::initializer_list<const char*> places, const Transform* stage = nullptr) {
    for (const char* place : places) places_.emplace_back(Hud::Root()->Find(place));
    if (stage)
      for (Transform* screen : Hud::Root()->children()) {
        if (screen == stage) break;
        places_.emplace_back(screen);
      }
    Scale(0.0001f);
  }
  ~ClearView() { Scale(1); }
  ClearView(const ClearView&) = delete;
  ClearView& operator=(const ClearView&) = delete;

 private:
  void Scale(float scale) {
    for (const auto& place : places_)
      if (place) place->SetLocalScale(Vec3(scale));
  }
  std::vector<Ref<Transform>> places_;
};

}  // namespace game
