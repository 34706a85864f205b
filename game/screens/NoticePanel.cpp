#include "game/screens/NoticePanel.h"

#include "engine/scene/SceneObject.h"

namespace game {

FIELDS(NoticePanel)
HANDLERS(NoticePanel, Close)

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
