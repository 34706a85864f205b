#pragma once
#include "game/core/Singleton.h"

namespace game {

class OfferBar;

// Sells the doubling of a run's coins where videos are not shown.
class AdToIAP_DoubleCoins : public Singleton<AdToIAP_DoubleCoins> {
  COMPONENT(AdToIAP_DoubleCoins, Singleton<AdToIAP_DoubleCoins>)
 public:
  void ShowIAPOfferBar(OfferBar* offerBar);  // takes the place of the video's button
  void SetVideoCount();                      // a video for it begins
  bool OnIapCallBack();                      // it was paid for
};

}  // namespace game
