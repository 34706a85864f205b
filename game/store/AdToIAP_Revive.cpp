#include "game/store/AdToIAP_Revive.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(AdToIAP_Revive)

bool AdToIAP_Revive::OnIapCallBack() {
  NotBuilt("AdToIAP_Revive::OnIapCallBack");
  return false;
}

void AdToIAP_Revive::ShowIAPOfferBar(int, bool, const Ref<SceneObject>&, const Ref<SceneObject>&) {
  engine::NotBuilt("AdToIAP_Revive::ShowIAPOfferBar");
}
void AdToIAP_Revive::CheckPlayAdAfterRun(const Ref<SceneObject>&) {
  engine::NotBuilt("AdToIAP_Revive::CheckPlayAdAfterRun");
}

}  // namespace game
