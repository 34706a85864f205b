#include "game/missions/UIMissionViewOfferPage.h"

#include "game/missions/MissionOfferBars.h"

namespace game {

FIELDS(UIMissionViewOfferPage, normalText, wideText, actionButton, actionButtonIcon)
HANDLERS(UIMissionViewOfferPage, UICallback_Action)

void UIMissionViewOfferPage::SetOffer(const OfferBarProposal& proposal) {
  offer = proposal;
  const bool withButton = offer.buttonIcon != nullptr;
  normalText->SetText(offer.offerText);
  wideText->SetText(offer.offerText);
  normalText->object()->SetActive(withButton);
  wideText->object()->SetActive(!withButton);
  actionButton->object()->SetActive(withButton);
  if (withButton) actionButtonIcon->SetSprite(offer.buttonIcon);
}

void UIMissionViewOfferPage::UICallback_Action() {
  if (offerUsed && offer.type != OfferBarType::newDistRecord)
    return;  // records may be shared again
  offerUsed = true;
  MissionOfferBars::Instance()->HandleOffer(this, offer);
}

}  // namespace game
