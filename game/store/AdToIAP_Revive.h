#pragma once
#include "engine/scene/SceneObject.h"
#include "game/store/AdToIAP_Bar.h"

namespace game {

class ChinaChannelPanelRevive;

// Going on after a crash: for money, with a revive that the player holds, or once a day for coins.
class AdToIAP_Revive : public AdToIAP_Singleton<AdToIAP_Revive> {
  COMPONENT(AdToIAP_Revive, AdToIAP_Singleton<AdToIAP_Revive>)
 public:
  AdToIAP_Type AdToIAP_GetType() const override;
  // Takes the place of the revive offer's buttons, unless a video is to be had or the bird helps.
  void ShowIAPOfferBar(int cost, bool bOwnsReviveBird, const Ref<SceneObject>& reviveAdButton,
                       const Ref<SceneObject>& reviveMoneyButton);
  // The player goes on as if for a video: one that was paid for owes none.
  void CheckPlayAdAfterRun(const Ref<SceneObject>& reviveOfferAdShowAfterText);

  void OnUseChanceToRevie();
  void OnCoinCallBack();
  bool OnIapCallBack() override;

  bool HasReviveResidualCount() const { return ReviveResidualCount > 0; }
  // That the player holds: from gift packs, and from payments that came too late.
  CloudInt ReviveResidualCount{"_ReviveResidualCount", PersistenceType::Latest};

 private:
  void Offer(int cost);

  CloudInt UseFreeRefreshDay{"_UseFreeReviveDay", PersistenceType::Highest};  // last one for coins
  Ref<ChinaChannelPanelRevive> revivePanel;
  bool isShowIAPOfferBar = false;
};

}  // namespace game
