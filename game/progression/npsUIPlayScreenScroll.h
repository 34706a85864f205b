#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace engine {
class ScrollRect;
}

namespace game {

class WorldMeta;
class npsUIAreaSelection;

// Brings the pages of the area selection to rest on one of them, and chooses its area if that is
// open. Stands on their scroll view.
class npsUIPlayScreenScroll : public Component {
  COMPONENT(npsUIPlayScreenScroll, Component)
 public:
  void UIResponse_SelectWorld(int missionNumber);  // where the mission of this slot is played
  Routine MoveToSelectedWorld(Ref<WorldMeta> selectedWorldMeta);
  float GetClosestNormalizedPosition();  // where it comes to rest; chooses that area
  void CheckAndSetClosestWorld();
  void CheckAndSetSelectedWorld(WorldMeta* closestWorldMeta);
  void PopPage(int pageIdx);

 protected:
  void OnStart() override;
  void OnLateUpdate() override;

 private:
  ScrollRect& scrollRect();
  int PageAt(float place) const;             // 1.4: a little beyond page 1
  int PageOf(const WorldMeta* world) const;  // -1: none
  float PositionOf(int page) const;

  float inertiaCutoff = 0;  // canvas units a second, below which it goes to a page
  float lerpSpeed = 0;      // the higher, the faster it comes to rest
  Needed<npsUIAreaSelection> UIAreaSelection;

  int pageCount = 0;  // steps from the first to the last
  float lastVelocity = 0;
  int activeWorldNumber = 0;  // the page that the screen has heard of last
  int currentPageIndex = 0;
  Routine move_;  // to a given page
  Ref<ScrollRect> scrollRect_;
};

}  // namespace game
