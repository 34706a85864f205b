/*
 * Opens the privacy or terms page that fits the player's language.
 */
#include "game/store/subscriptions/SubscribeLegalLinks.h"

#include "engine/app/Device.h"
#include "engine/core/Localisation.h"

namespace game {

FIELDS(SubscribeLegalLinks, pages)
HANDLERS(SubscribeLegalLinks, OnPrivacyShowClick, OnTermsOfUseClick)

LegalPages SubscribeLegalLinks::Pages() const {
  // An entry without a language fits everyone, so those listed after it are not reached.
  for (const LegalPages& page : pages)
    if (page.language.empty() || page.language == Localisation::code()) return page;
  // With no match both addresses are empty strings.
  return {};
}
void SubscribeLegalLinks::OnPrivacyShowClick() { Device::OpenAddress(Pages().privacy); }
void SubscribeLegalLinks::OnTermsOfUseClick() { Device::OpenAddress(Pages().terms); }

}  // namespace game
