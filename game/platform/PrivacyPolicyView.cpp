#include "game/platform/PrivacyPolicyView.h"

#include "engine/app/Device.h"
#include "engine/core/Localisation.h"
#include "engine/scene/World.h"
#include "game/core/KaltoLocalization.h"
#include "game/platform/KaltoNxoUtils.h"
#include "game/platform/PrivacyPolicyManager.h"

namespace game {

FIELDS(PrivacyPolicyView, cnPrivacyPolicyUrl, enPrivacyPolicyUrl)
HANDLERS(PrivacyPolicyView, OnClickAgree, OnClickNoThanks, OnPrivacyShowClick,
         OnUserAgreementShowClick)

void PrivacyPolicyView::OnClickAgree() {
  PrivacyPolicyManager::AgreePrivaccyPolicy();
  const auto call = callback;
  World::Destroy(object());
  if (call) call();
}
void PrivacyPolicyView::OnClickNoThanks() {
  KaltoNxoUtils::ShowAlert("", Localisation::Term("PrivacyPolicyRefuseTips"),
                           Localisation::Term("ok"));
}
void PrivacyPolicyView::OnPrivacyShowClick() {
  if (KaltoLocalization::IsChinaChannel())
    KaltoNxoUtils::openWebPage(KaltoNxoUtils::getPolicyLink());
  else
    Device::OpenAddress(PrivacyPolicyManager::IsChineseLanguage() ? cnPrivacyPolicyUrl
                                                                  : enPrivacyPolicyUrl);
}
void PrivacyPolicyView::OnUserAgreementShowClick() {
  if (KaltoLocalization::IsChinaChannel())
    KaltoNxoUtils::openWebPage(KaltoNxoUtils::getTermsLink());
}

}  // namespace game
