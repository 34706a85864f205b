#pragma once
#include "game/store/AdToIAP_Bar.h"

namespace game {

class OfferBar;

// Doubles the coins of a run, and for some time those of later runs whose results offer it.
class AdToIAP_DoubleCoins : public AdToIAP_Singleton<AdToIAP_DoubleCoins> {
  COMPONENT(AdToIAP_DoubleCoins, AdToIAP_Singleton<AdToIAP_DoubleCoins>)
 public:
  AdToIAP_Type AdToIAP_GetType() const override;
  void ShowIAPOfferBar(OfferBar* offerBar);  // takes the place of the video's button
  void HideIAPOfferBar();                    // the bar is needed for another offer
  bool OnIapCallBack() override;

 protected:
  void OnUpdate() override;

 private:
  int GetTimeCount() const;  // seconds that are left
  void DoubleCoins();
  void RefreshPanel();

  int doubleCoinsCD = 0;  // seconds that one payment brings
  CloudInt IsDoubleTime{"iIsDoubleTime", PersistenceType::Latest};  // 1: it was paid for
  Ref<OfferBar> offerBar_;
  Ref<ChinaChannelPanel> buttonPanel;
  int runCoins_ = 0, doubledCoins_ = 0;  // of the run that the panel is about
  int shownTime_ = 0;
};

}  // namespace game
