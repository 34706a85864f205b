#include "game/store/subscriptions/SubscribeLegalLinks.h"

#include "engine/core/Localisation.h"
#include "game/platform/KaltoNxoUtils.h"

namespace game {

FIELDS(SubscribeLegalLinks, pages)
HANDLERS(SubscribeLegalLinks, OnPrivacyShowClick, OnTermsOfUseClick)

LegalPages SubscribeLegalLinks::Pages() const {
  for (const LegalPages& page : pages)
    if (page.language.empty() || page.language == Localisation::code()) return page;
  return {};
}
void SubscribeLegalLinks::OnPrivacyShowClick() { KaltoNxoUtils::openWebPage(Pages().privacy); }
void SubscribeLegalLinks::OnTermsOfUseClick() { KaltoNxoUtils::openWebPage(Pages().terms); }

}  // namespace game
