#include "game/screens/NoticePanel.h"

#include "engine/scene/SceneObject.h"
#include "engine/sound/Sound.h"
#include "game/screens/UIController.h"

namespace game {

FIELDS(NoticePanel, sound)
HANDLERS(NoticePanel, Close)

void NoticePanel::OnEnable() { StartRoutine(PlayOnceSeen()); }
void NoticePanel::OnDisable() { Sound::StopEvent(sound, object()); }

// After a ride the news are there before the covered screen opens.
Routine NoticePanel::PlayOnceSeen() {
  const auto ui = UIController::Instance();
  while (ui && ui->screenWipe->object()->activeSelf() && ui->screenWipe->color.a >= 1)
    co_await NextFrame();
  Sound::Post(sound, object());
}

void NoticePanel::Close() {
  object()->SetActive(false);
  if (next_) next_->object()->SetActive(true);
  next_ = nullptr;
}

void NoticePanel::Precede(NoticePanel* later) {
  if (next_) return next_->Precede(later);
  next_ = later;
  later->object()->SetActive(false);
}

}  // namespace game
