#include "game/core/sound/SoundWhileShown.h"

#include "engine/sound/Sound.h"
#include "game/screens/UIController.h"

namespace game {

FIELDS(SoundWhileShown, sound)

void SoundWhileShown::OnEnable() { StartRoutine(PlayOnceSeen()); }
void SoundWhileShown::OnDisable() { Sound::StopEvent(sound, object()); }

// After a ride the news are there before the covered screen opens.
Routine SoundWhileShown::PlayOnceSeen() {
  while (UIController::InstanceExists() && UIController::Instance()->IsCovered())
    co_await NextFrame();
  Sound::Post(sound, object());
}

}  // namespace game
