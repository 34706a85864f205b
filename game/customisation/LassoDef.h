#pragma once
#include <memory>

#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

class LandingRange;
class LassoData;
class Rope;

// A lasso in the rider's hand.
class LassoDef : public Component {
  COMPONENT(LassoDef, Component)
 public:
  void SetLassoRange();  // puts the lasso's reach below the rider
  void SetPfxState(bool shown);
  void FaceViewer(bool on);  // on the stage, where one looks at the rider from the front
  bool IsLassoUnlock() const;
  void ResetRope();
  Rope* GetRope() const;

  std::shared_ptr<LassoData> lassoData;

 protected:
  void OnDestroy() override;

 private:
  Ref<SceneObject> pfx;  // some lassos sparkle
  Ref<LandingRange> lassoRange;
};

}  // namespace game
