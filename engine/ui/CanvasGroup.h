#pragma once
#include "engine/ui/UiPart.h"

namespace engine {

// Fades and blocks everything below it.
class CanvasGroup : public UiPart {
  COMPONENT(CanvasGroup, UiPart)
 public:
  float alpha = 1;
  bool interactable = true;   // controls below react
  bool blocksTouches = true;  // elements below catch touches at all
  void SetAlpha(float a) { alpha = a; }
  void SetInteractable(bool on) { interactable = on; }
  uint64_t State() const override;
  static bool Allows(const SceneObject* element);  // whether all groups above let it react
};

}  // namespace engine
