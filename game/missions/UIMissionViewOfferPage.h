#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/missions/OfferBarProposal.h"
#include "game/missions/UIMissionViewPage.h"

namespace game {

// Something useful that the player could do now.
class UIMissionViewOfferPage : public UIMissionViewPage {
  COMPONENT(UIMissionViewOfferPage, UIMissionViewPage)
 public:
  void SetOffer(const OfferBarProposal& proposal);
  int Priority() const { return offer.priority; }
  // After its video the offer says what came of it; without a page, the bar for videos does.
  static void ShowMultiplied(UIMissionViewOfferPage* page, const std::string& text);
  void UICallback_Action();

  Ref<Text> normalText, wideText;  // beside the button, and without one
  Ref<Button> actionButton;

 private:
  Ref<Image> actionButtonIcon;
  OfferBarProposal offer;
  bool offerUsed = false;
};

}  // namespace game
