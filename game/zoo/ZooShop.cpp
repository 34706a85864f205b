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
  const auto camera = CameraTargetZoo::Instance();
  camera->focusObject = object();
  camera->focusObjectOffset = focusOffset;
  camera->focusObjectOffsetZ = focusOffsetZ;
  AudioGlobal::UIClick();
}

}  // namespace game
