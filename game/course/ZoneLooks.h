#pragma once
#include "engine/scene/Component.h"
#include "game/course/ZoneDef.h"

namespace game {

// The air of a world: as the rider goes from zone to zone, fog, sky and light follow. Silhouettes
// stand on the horizon and never come nearer.
class ZoneLooks : public Component {
  COMPONENT(ZoneLooks, Component)
 public:
  void ShowNow(int zone);  // without the slow change

 protected:
  void OnEnable() override { shown_ = -1; }
  void OnLateUpdate() override;

 private:
  const ZoneLook* LookOf(int zone) const;
  void Apply(const ZoneLook& look);

  int shown_ = -1;  // zone; -1: none yet
  ZoneLook now_;
  MaterialRef sky_, far_;
  Ref<SceneObject> silhouettes_;
};

}  // namespace game
