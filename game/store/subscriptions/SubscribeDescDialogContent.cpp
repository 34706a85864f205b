#include "game/store/subscriptions/SubscribeDescDialogContent.h"

#include "engine/core/Localisation.h"
#include "game/core/FormatText.h"
#include "game/screens/Shown.h"
#include "game/store/ShopRefresh.h"
#include "game/store/SubscribeManager.h"
#include "game/store/subscriptions/SubscribeEffectDescList.h"

namespace game {

FIELDS(SubscribeDescDialogContent, _subscribeTitleText, _subscribeNoteText, _effectDescListView,
       _buyButton, _purchasedButton, _shopRefresh)

void SubscribeDescDialogContent::UpdateView(const SubscribeModel& model) {
  _effectDescListView->UpdateView(model);
  const std::string note =
      FormatTerm(model.subscribeNoteDesc, {Localisation::Term(model.subscribeNoteParamDesc)});
  _subscribeNoteText->SetText(note);
  _subscribeNoteText->object()->SetActive(!note.empty());
  _subscribeTitleText->SetText(Localisation::Term(model.titleKey));
  if (_shopRefresh) {
    _shopRefresh->purchaseId = model.subscribeId;
    _shopRefresh->RequestProductInfo();
  }
  const bool runs = SubscribeManager::Instance()->HasActiveSubscribe(&model);
  Show(_buyButton, !runs);
  Show(_purchasedButton, runs);
}

}  // namespace game
