#pragma once
#include <string>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// An engine, a fire, a blow, news: heard from when its object can be seen until it is gone.
class SoundWhileShown : public Component {
  COMPONENT(SoundWhileShown, Component)
 protected:
  void OnEnable() override;
  void OnDisable() override;

 private:
  Routine PlayOnceSeen();

  std::string sound;  // of assets/sound/events.json
};

}  // namespace game
