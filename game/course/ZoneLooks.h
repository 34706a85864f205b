#pragma once
#include <array>

#include "engine/scene/Component.h"
#include "game/course/ZoneDef.h"

namespace game {

// The air of a world: as the rider goes from zone to zone, fog, sky and light follow slowly.
// Silhouettes stand on the horizon and never come nearer; those of the next zone show when the old
// ones have faded into the sky.
class ZoneLooks : public Component {
  COMPONENT(ZoneLooks, Component)
 protected:
  void OnLateUpdate() override;

 private:
  const ZoneLook* LookOf(int zone) const;
  void Approach(const ZoneLook& look, float share);
  void Apply();
  void PlaceSilhouettes();
  void ChangeSilhouettes(SceneObject* original);

  bool begun_ = false;
  int zone_ = 0;
  ZoneLook now_;
  MaterialRef sky_;
  std::array<MaterialRef, 3> far_;
  std::array<Ref<SceneObject>, 3> silhouettes_;
  float clear_ = 1;  // how much of them is seen
};

}  // namespace game
