#pragma once
#include "game/offers/OfferWindow.h"

namespace game {

class OfferPages;

// The packs for newcomers.
class NewUserGiftUI : public OfferWindow {
  COMPONENT(NewUserGiftUI, OfferWindow)
 protected:
  void RefreshView() override;
  int GetRemainingTime() override;  // of the pack that is seen

 private:
  Needed<OfferPages> pages;
};

}  // namespace game
