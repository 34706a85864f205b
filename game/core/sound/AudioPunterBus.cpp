#include "game/core/sound/AudioPunterBus.h"

#include <cmath>

#include "engine/scene/Transform.h"
#include "game/core/sound/AudioGlobal.h"

namespace game {

FIELDS(AudioPunterBus)

void AudioPunterBus::OnUpdate() {
  AudioGlobal::UpdatePunterBus(std::abs(transform()->position().x));
}

}  // namespace game
