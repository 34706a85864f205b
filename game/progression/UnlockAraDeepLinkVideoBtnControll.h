#pragma once
#include <string>

#include "engine/scene/SceneObject.h"
#include "game/Game.h"
#include "game/run/Area.h"

namespace game {

// Plays the video of an area that is for sale.
class UnlockAraDeepLinkVideoBtnControll : public Component {
  COMPONENT(UnlockAraDeepLinkVideoBtnControll, Component)
 public:
  void OpenDeepLinkVideo();
  std::string deeplinkId;
  Area area = Area::None;

 protected:
  void OnEnable() override;

 private:
  Ref<SceneObject> buttonObj;  // shown where there are videos
};

}  // namespace game
