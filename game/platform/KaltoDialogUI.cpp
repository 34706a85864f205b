#include "game/platform/KaltoDialogUI.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(KaltoDialogUI)

bool KaltoDialogUI::OnBack(bool) {
  engine::NotBuilt("KaltoDialogUI::OnBack");
  return {};
}

}  // namespace game
