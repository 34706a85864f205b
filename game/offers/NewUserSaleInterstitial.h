#pragma once
#include "game/offers/OfferWindow.h"

namespace game {

class OfferPages;

// The sale for new players: what it brings.
class NewUserSaleInterstitial : public OfferWindow {
  COMPONENT(NewUserSaleInterstitial, OfferWindow)
 protected:
  void RefreshView() override;
  int GetRemainingTime() override;
  void OnTimeOver() override { Close(); }
  std::string TimeText(int seconds) override;

 private:
  Needed<OfferPages> pages;
};

}  // namespace game
