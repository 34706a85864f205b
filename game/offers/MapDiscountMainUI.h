#pragma once
#include "game/offers/OfferWindow.h"

namespace game {

class OfferPages;

// Sells areas for half their price.
class MapDiscountMainUI : public OfferWindow {
  COMPONENT(MapDiscountMainUI, OfferWindow)
 protected:
  void RefreshView() override;
  int GetRemainingTime() override;
  std::string TimeText(int seconds) override;
  void OnTimeOver() override;  // what is seen can no longer be bought

 private:
  Needed<OfferPages> pages;
};

}  // namespace game
