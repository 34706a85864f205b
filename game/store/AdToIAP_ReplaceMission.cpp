#include "game/store/AdToIAP_ReplaceMission.h"

#include "engine/core/Localisation.h"
#include "engine/scene/World.h"
#include "game/ads_analytics/AdManager.h"
#include "game/ads_analytics/ChinaAdToIapConstants.h"
#include "game/core/FormatText.h"
#include "game/core/KaltoLocalization.h"
#include "game/core/save/Cloud.h"
#include "game/missions/MissionManager.h"
#include "game/missions/UIMissionViewNextPage.h"
#include "game/screens/Shown.h"
#include "game/store/ChinaChannelPanel.h"

namespace game {

FIELDS(AdToIAP_ReplaceMission, replaceCount)
HANDLERS(AdToIAP_ReplaceMission, OnReplaceCallBack)

AdToIAP_Type AdToIAP_ReplaceMission::AdToIAP_GetType() const {
  return SupportReplaceCount > 0 ? AdToIAP_Type::IAP : AdToIAP_Bar::AdToIAP_GetType();
}

// ---- the view

void AdToIAP_ReplaceMission::ShowIAPReplaceMissionBar(const Ref<SceneObject>& videoButton,
                                                      const Ref<Text>& text,
                                                      UIMissionViewNextPage* page) {
  if (!IsOffered()) return;
  ClearView();
  replaceInfoView = LoadPanel("ReplaceMissionInfoView", page->transform());
  if (!replaceInfoView) return;
  missionViewNextPage = page;
  replaceMissionButton = videoButton;
  page->SetPageSelectCall([](int slotIdx) { Instance()->ReplaceMission(slotIdx); });
  page->SetSelectStateCall([] { Instance()->RefreshView(); });
  text->object()->SetActive(false);
  RefreshView();
}
void AdToIAP_ReplaceMission::ClearView() {
  if (replaceInfoView) World::Destroy(replaceInfoView->object());
}

void AdToIAP_ReplaceMission::RefreshView() {
  if (!replaceInfoView || !missionViewNextPage) return;
  const auto text = KaltoLocalization::GetStringWithKey;
  Show(replaceMissionButton, false);
  const std::string left = SupportReplaceCount > 0 ? FormatText(text("REPLACE_MISSION_TEXT_IAP"),
                                                                {SupportReplaceCount.Value()})
                                                   : "";
  if (missionViewNextPage->IsOpenReplace()) {
    replaceInfoView->SetText(Localisation::Term("selectAMissionToReplace"), left);
    return replaceInfoView->Offer({});
  }
  replaceInfoView->SetText(text("REPLACE_MISSION_TEXT_NONE"), left);
  if (SupportReplaceCount > 0)
    return replaceInfoView->Offer({.held = text("REPLACE_MISSION_BUTTON_TEXT")});
  replaceInfoView->Offer({.product = productId});
  ReportProduct(ChinaAdToIapConstants::IAP_SHOW);
}

// ---- the missions

void AdToIAP_ReplaceMission::OnReplaceCallBack() {
  if (missionViewNextPage) missionViewNextPage->UICallback_Invoke();
}

void AdToIAP_ReplaceMission::ReplaceMission(int slotIdx) {
  if (SupportReplaceCount <= 0) return AdManager::Instance()->ShowAd_ReplaceMission(slotIdx);
  const CloudSaveWrapper::Together together(Cloud::Provider().Storage);
  MissionManager::Instance()->AdSuccessReplaceMission(slotIdx, false, [this] {
    --SupportReplaceCount;
    Cloud::Provider().Storage.Save();
  });
}

bool AdToIAP_ReplaceMission::OnIapCallBack() {
  ReportProduct(ChinaAdToIapConstants::IAP_SUCCESS);
  SupportReplaceCount += replaceCount;
  Cloud::Provider().Storage.Save();
  if (replaceInfoView)
    RefreshView();
  else
    TellHeld(productId);
  return true;
}

}  // namespace game
