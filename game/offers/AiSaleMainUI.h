#pragma once
#include <vector>

#include "game/offers/OfferWindow.h"

namespace game {

class AiSaleData;
class OfferPages;

// Products for this very player.
class AiSaleMainUI : public OfferWindow {
  COMPONENT(AiSaleMainUI, OfferWindow)
 protected:
  void RefreshView() override;
  int GetRemainingTime() override;
  void OnTimeOver() override;  // what is seen can no longer be bought

 private:
  void OnTurned();
  std::vector<AiSaleData*> shown_;
  Needed<OfferPages> pages;
};

}  // namespace game
