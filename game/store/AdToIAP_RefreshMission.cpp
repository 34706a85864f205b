#include "game/store/AdToIAP_RefreshMission.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(AdToIAP_RefreshMission)

bool AdToIAP_RefreshMission::OnIapCallBack() {
  NotBuilt("AdToIAP_RefreshMission::OnIapCallBack");
  return false;
}

void AdToIAP_RefreshMission::ShowIAPRefreshMissionBar(const Ref<SceneObject>&, const Ref<Text>&,
                                                      UIMissionViewNextPage*) {
  engine::NotBuilt("AdToIAP_RefreshMission::ShowIAPRefreshMissionBar");
}
void AdToIAP_RefreshMission::ClearView() { engine::NotBuilt("AdToIAP_RefreshMission::ClearView"); }
void AdToIAP_RefreshMission::SetVideoCount() {
  NotBuilt("AdToIAP_RefreshMission::SetVideoCount");
}

}  // namespace game
