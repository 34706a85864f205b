#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "game/core/Singleton.h"

namespace game {

class UIMissionViewNextPage;

// Sells the exchange of a mission where videos are not shown.
class AdToIAP_ReplaceMission : public Singleton<AdToIAP_ReplaceMission> {
  COMPONENT(AdToIAP_ReplaceMission, Singleton<AdToIAP_ReplaceMission>)
 public:
  bool OnIapCallBack();  // it was bought; false when it cannot be given
  // Takes the place of the video's button, if something is for sale.
  void ShowIAPReplaceMissionBar(const Ref<SceneObject>& videoButton, const Ref<Text>& text,
                                UIMissionViewNextPage* page);
  void ClearView();
  void SetVideoCount();  // a video for it begins
};

}  // namespace game
