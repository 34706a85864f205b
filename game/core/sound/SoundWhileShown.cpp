#include "game/core/sound/SoundWhileShown.h"

#include "engine/sound/Sound.h"

namespace game {

FIELDS(SoundWhileShown, sound)

void SoundWhileShown::OnEnable() { Sound::Post(sound, object()); }
void SoundWhileShown::OnDisable() { Sound::StopEvent(sound, object()); }

}  // namespace game
