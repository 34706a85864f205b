#pragma once
#include "engine/scene/Component.h"
#include "engine/ui/CanvasGroup.h"

namespace phone {

// A surface in the game's own world on which the advertising service draws. It tells the
// components beside it, by the names of their handlers: OnPlacementLoadSuccess,
// OnPlacementLoadFail, OnGazeStartLite, OnGazeEndLite, OnClickLite.
class AdPlacement : public engine::Component {
  COMPONENT(AdPlacement, engine::Component)
 protected:
  void OnUpdate() override;
  void OnPointerClick(engine::PointerEvent&) override;

 private:
  bool IsSeen() const;
  void Load();
  void FadeWithFog();

  float gazeSeconds = 1;  // in view before it counts as looked at
  float retrySeconds = 60;
  engine::Ref<engine::CanvasGroup> look_;
  bool isLoaded_ = false, isGaze_ = false;
  double seenSince_ = -1, nextTry_ = 0;
};

}  // namespace phone
