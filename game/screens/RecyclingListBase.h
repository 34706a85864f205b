#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace engine {
class ScrollRect;
}

namespace game {

// Base of the lists that show any number of rows with a small ring of holders: a holder that is
// scrolled out on one side comes in again on the other with the next row.
class RecyclingListBase : public Component {
  COMPONENT(RecyclingListBase, Component)
 public:
  float PreAllocHeight = 0;  // the ring is made for at least this height

  void UpdateContentHeight();
  // Gives the holders their rows for the present place of the contents. Clearing fills all of them
  // anew; otherwise only those that came round.
  virtual void ReorganiseContent(bool clearContents);
  void OnScrollChanged();

  float ViewportHeight();
  int WrapChildIndex(int i) const;
  ScrollRect* scrollRect();  // on the same object

 protected:
  void OnEnable() override;
  void OnDisable() override;
  void OnLateUpdate() override;

  virtual int TotalRows() const = 0;
  virtual float ContentHeight() const = 0;
  virtual float SmallestRow() const = 0;            // 0: there are none
  virtual int FirstRowAt(float offset) const = 0;   // the one above the first that is seen
  virtual void UpdateChild(int slot, int row) = 0;  // hides the holder of a row that is none
  virtual int RingSize() const = 0;
  virtual void GrowRing(int size, RectTransform* below) = 0;

  // The scroll position, 0 to 1, that brings this distance from the top to the middle.
  float PositionCentring(float fromTop);
  float Offset();  // how far the contents are scrolled down

  bool ignoreScrollChange = false;

 private:
  bool CheckChildItems();  // whether the ring grew
  float BuildHeight();
  Ref<ScrollRect> scrollRect_;
  int scrollCall_ = 0;
  int childBufferStart = 0;        // the holder of the first row; see WrapChildIndex
  int sourceDataRowStart = 0;      // that row; -1 above the first one
  float previousBuildHeight = -1;  // for which the ring was made
};

}  // namespace game
