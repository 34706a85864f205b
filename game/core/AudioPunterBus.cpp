#include "game/core/AudioPunterBus.h"

#include <cmath>

#include "engine/scene/Transform.h"
#include "game/core/AudioGlobal.h"

namespace game {

FIELDS(AudioPunterBus)

void AudioPunterBus::OnUpdate() {
  AudioGlobal::UpdatePunterBus(std::abs(transform()->position().x));
}

}  // namespace game
