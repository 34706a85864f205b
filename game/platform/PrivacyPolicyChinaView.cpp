#include "game/platform/PrivacyPolicyChinaView.h"

#include "game/platform/KaltoNxoUtils.h"

namespace game {

FIELDS(PrivacyPolicyChinaView)
HANDLERS(PrivacyPolicyChinaView, OnPrivacyShowClick, OnTermsOfUseClick)

void PrivacyPolicyChinaView::OnPrivacyShowClick() {
  KaltoNxoUtils::openWebPage(KaltoNxoUtils::getPolicyLink());
}
void PrivacyPolicyChinaView::OnTermsOfUseClick() {
  KaltoNxoUtils::openWebPage(KaltoNxoUtils::getTermsLink());
}

}  // namespace game
