#include "game/zoo/ZooShop.h"

#include "game/ads_analytics/Report.h"
#include "game/airships/CameraTargetZoo.h"
#include "game/core/sound/AudioGlobal.h"
#include "game/screens/UIController.h"

namespace game {

FIELDS(ZooShop, focusOffset, focusOffsetZ)
HANDLERS(ZooShop, OnSelected)

void ZooShop::OnSelected() {
  Report("shopOpenedFromDeck");
  UIController::Instance()->ShowShop();
  CameraTargetZoo::Instance()->FocusOn(object(), focusOffset, focusOffsetZ);
  AudioGlobal::UIClick();
}

}  // namespace game
