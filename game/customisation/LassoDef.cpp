#include "game/customisation/LassoDef.h"

namespace game {

FIELDS(LassoDef, pfx)

void LassoDef::SetPfxState(bool shown) {
  if (pfx) pfx->SetActive(shown);
}

}  // namespace game
