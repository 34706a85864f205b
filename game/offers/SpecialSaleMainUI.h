#pragma once
#include "game/offers/OfferWindow.h"

namespace game {

class OfferPages;

// The special sale. Between two sales it counts down to the next one. Its products can be bought
// until the window is closed.
class SpecialSaleMainUI : public OfferWindow {
  COMPONENT(SpecialSaleMainUI, OfferWindow)
 protected:
  void RefreshView() override;
  int GetRemainingTime() override;
  std::string TimeText(int seconds) override;

 private:
  bool waits_ = false;  // shows when the next sale begins
  int end_ = 0;         // of what is shown, by the player's clock
  Needed<OfferPages> pages;
  Needed<Text> title, nextText, nextTime;
  Needed<SceneObject> timeLine, next;
};

}  // namespace game
