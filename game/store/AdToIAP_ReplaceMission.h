#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "game/store/AdToIAP_Bar.h"

namespace game {

class UIMissionViewNextPage;

// Another mission in place of one that the player doesn't like.
class AdToIAP_ReplaceMission : public AdToIAP_Singleton<AdToIAP_ReplaceMission> {
  COMPONENT(AdToIAP_ReplaceMission, AdToIAP_Singleton<AdToIAP_ReplaceMission>)
 public:
  AdToIAP_Type AdToIAP_GetType() const override;
  // Takes the place of the row's button and words, unless a video is to be had.
  void ShowIAPReplaceMissionBar(const Ref<SceneObject>& videoButton, const Ref<Text>& text,
                                UIMissionViewNextPage* page);
  void ClearView();

  void OnReplaceCallBack();  // the player wants to choose one
  void ReplaceMission(int slotIdx);
  bool OnIapCallBack() override;

 private:
  void RefreshView();

  int replaceCount = 0;  // that a payment brings
  CloudInt SupportReplaceCount{"iSupportReplaceCount", PersistenceType::Latest};  // that are left
  Ref<ChinaChannelPanel> replaceInfoView;
  Ref<UIMissionViewNextPage> missionViewNextPage;
  Ref<SceneObject> replaceMissionButton;
};

}  // namespace game
