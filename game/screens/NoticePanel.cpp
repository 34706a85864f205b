#include "game/screens/NoticePanel.h"

#include "engine/scene/SceneObject.h"

namespace game {

FIELDS(NoticePanel)
HANDLERS(NoticePanel, Close)

void NoticePanel::Close() { object()->SetActive(false); }

}  // namespace game
