#pragma once
#include <vector>

#include "game/offers/OfferWindow.h"

namespace game {

class OfferPages;
class SpecialSaleController;
class SpecialSaleData;
struct SpecialSalePackData;

// The special sale. Between two sales it counts down to the next one.
class SpecialSaleMainUI : public OfferWindow {
  COMPONENT(SpecialSaleMainUI, OfferWindow)
 protected:
  void RefreshView() override;
  int GetRemainingTime() override;
  std::string TimeText(int seconds) override;

 private:
  std::vector<SpecialSaleData*> shown_;
  Needed<OfferPages> pages;
  Needed<Text> title, nextText, nextTime;
  Needed<SceneObject> timeLine, next;
};

}  // namespace game
