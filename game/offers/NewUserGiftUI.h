#pragma once
#include "game/offers/OfferWindow.h"

namespace game {

class OfferPages;

// The packs for newcomers.
class NewUserGiftUI : public OfferWindow {
  COMPONENT(NewUserGiftUI, OfferWindow)
 protected:
  void RefreshView() override;
  int GetRemainingTime() override { return left_; }
  std::string TimeText(int seconds) override;

 private:
  int left_ = 0;  // seconds that the pack still had when it came up
  Needed<OfferPages> pages;
};

}  // namespace game
