#include "game/store/AdToIAP_ReplaceMission.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(AdToIAP_ReplaceMission)

bool AdToIAP_ReplaceMission::OnIapCallBack() {
  NotBuilt("AdToIAP_ReplaceMission::OnIapCallBack");
  return false;
}

void AdToIAP_ReplaceMission::ShowIAPReplaceMissionBar(const Ref<SceneObject>&, const Ref<Text>&,
                                                      UIMissionViewNextPage*) {
  engine::NotBuilt("AdToIAP_ReplaceMission::ShowIAPReplaceMissionBar");
}
void AdToIAP_ReplaceMission::ClearView() { engine::NotBuilt("AdToIAP_ReplaceMission::ClearView"); }
void AdToIAP_ReplaceMission::SetVideoCount() {
  NotBuilt("AdToIAP_ReplaceMission::SetVideoCount");
}

}  // namespace game
