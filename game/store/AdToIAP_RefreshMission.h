#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "game/core/Singleton.h"

namespace game {

class UIMissionViewNextPage;

// Sells new missions where videos are not shown.
class AdToIAP_RefreshMission : public Singleton<AdToIAP_RefreshMission> {
  COMPONENT(AdToIAP_RefreshMission, Singleton<AdToIAP_RefreshMission>)
 public:
  bool OnIapCallBack();  // it was bought; false when it cannot be given
  // Takes the place of the video's button, if something is for sale.
  void ShowIAPRefreshMissionBar(const Ref<SceneObject>& videoButton, const Ref<Text>& text,
                                UIMissionViewNextPage* page);
  void ClearView();
  void SetVideoCount();  // a video for it begins
};

}  // namespace game
