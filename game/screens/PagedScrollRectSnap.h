#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace engine {
class ScrollRect;
}

namespace game {

// Lets a scroll view come to rest on one of its pages, which are the children of its contents and
// as large as the window.
class PagedScrollRectSnap : public Component {
  COMPONENT(PagedScrollRectSnap, Component)
 public:
  float GetClosestNormalizedPosition();

 protected:
  void OnStart() override;
  void OnLateUpdate() override;

 private:
  ScrollRect* scrollRect();
  int Axis();
  float inertiaCutoff = 1200;  // canvas units a second, below which it goes to a page
  float lerpSpeed = 10;        // the higher, the faster it comes to rest
  int pageCount = 0;           // steps from the first to the last
  Ref<ScrollRect> scrollRect_;
};

}  // namespace game
