#pragma once
#include <array>
#include <utility>

#include "engine/core/Callbacks.h"
#include "engine/scene/RectTransform.h"
#include "engine/ui/PointerEvent.h"
#include "engine/ui/UiPart.h"

namespace engine {

class Scrollbar;

// Elastic: may be pulled over its end and springs back. Unrestricted: has no end.
NAMED_ENUM(ScrollMovement, Elastic, Unrestricted)

// A window onto contents that a finger moves. All speeds are canvas units a second.
class ScrollRect : public UiPart {
  COMPONENT(ScrollRect, UiPart)
 public:
  Ref<RectTransform> content;
  Ref<RectTransform> viewport;  // none: this rectangle
  bool horizontal = false, vertical = true;
  ScrollMovement movement = ScrollMovement::Elastic;
  Ref<Scrollbar> verticalScrollbar;  // hidden when all contents are seen
  Callbacks onValueChanged;          // the contents have moved

  Vec2 velocity{0};

  static constexpr int kHorizontal = 0, kVertical = 1;
  // 0 shows the left or the lower end, 1 the right end or the top.
  float normalisedPosition(int axis) const;
  void SetNormalisedPosition(int axis, float position);
  void SetVerticalPosition(float position) { SetNormalisedPosition(kVertical, position); }
  void SetHorizontalPosition(float position) { SetNormalisedPosition(kHorizontal, position); }
  void StopMovement() { velocity = Vec2(0), wheelWay_ = 0; }
  void TurnWheel(float notches);  // of a mouse; forwards shows what is above
  // The way it would go for the wheel, for a caller that moves the contents instead.
  float TakeWheel() { return std::exchange(wheelWay_, 0.0f); }
  void Hold();  // a finger was put down somewhere inside
  bool dragging() const { return dragging_; }
  Rect contentArea() const;  // in the viewport's coordinates
  RectTransform* view() const;

  // Public, so that a control inside can pass its drag on.
  void OnBeginDrag(PointerEvent& event) override;
  void OnDrag(PointerEvent& event) override;
  void OnEndDrag(PointerEvent& event) override;

 protected:
  void OnEnable() override;
  void OnDisable() override;
  void OnLateUpdate() override;

 private:
  struct Sample {
    double time = 0;
    Vec2 at{0};
  };
  Vec2 Beyond(Vec2 move) const;  // what brings the contents back after a move
  void MoveTo(Vec2 position);
  void Remember();
  Vec2 RecentSpeed() const;
  void FollowWheel(float seconds);
  void Glide(float seconds);
  void ShowBar();
  static constexpr int kNobody = -1;
  bool dragging_ = false;
  int finger_ = kNobody;  // leads the contents: of several the last
  Vec2 fingerStart_{0}, contentStart_{0}, lastPosition_{0};
  Rect lastArea_{}, lastView_{};
  float wheelWay_ = 0;              // still to go for the wheel
  std::array<Sample, 16> samples_;  // where the contents were in the last frames of a drag
  size_t sampleCount_ = 0;
  int barCall_ = 0;
};

}  // namespace engine
