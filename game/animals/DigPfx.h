#pragma once
#include <vector>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace engine {
class ParticleSystem;
}

namespace game {

// What one sees and hears of an animal that digs.
class DigPfx : public Component {
  COMPONENT(DigPfx, Component)
 public:
  void EnablePfx();
  void DisablePfx(bool disableDiggingAudio);
  void PausePfx();  // silent, but still to be seen

  std::vector<Ref<ParticleSystem>> pfxList;
};

}  // namespace game
