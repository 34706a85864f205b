#include "game/customisation/LassoSelectionButtonUI.h"

#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/ads_analytics/Report.h"
#include "game/ads_analytics/SwrveLassoConstants.h"
#include "game/core/FormatText.h"
#include "game/customisation/LassoData.h"
#include "game/customisation/LassoGetTryTimesUI.h"
#include "game/customisation/LassoManager.h"
#include "game/customisation/LassoTutorialController.h"
#include "game/offers/SpecialOfferManager.h"

namespace game {

FIELDS(LassoSelectionButtonUI, button_Equip_Grey, button_Equip_Times, button_Equip_Times_Grey,
       button_Get, button_Get_Free, salePanle, timesText, timesTextGrey)
HANDLERS(LassoSelectionButtonUI, GetFreeLassoOnlick)

void LassoSelectionButtonUI::RefreshView(const LassoData& lasso) {
  const bool owned = lasso.IsUnlockLasso(), equipped = lasso.IsEquipped(),
             tries = !owned && lasso.IsHasTryTimes();
  equipButton->object()->SetActive(owned);
  button_Equip_Grey->SetActive(owned && equipped);
  button_Equip_Times->SetActive(tries && !equipped);
  button_Equip_Times_Grey->SetActive(tries && equipped);
  button_Get->SetActive(!owned && !tries);
  salePanle->SetActive(SpecialOfferManager::Instance()->IsPackActive(lasso.salePurchaseId));
  const std::string left = FormatTerm("LassoFrequency", {lasso.lassoLocalData->TriesLeft()});
  timesText->SetText(left);
  timesTextGrey->SetText(left);
}

void LassoSelectionButtonUI::ShowGetFreeLassoButton() { button_Get_Free->SetActive(true); }
void LassoSelectionButtonUI::GetFreeLassoOnlick() {
  const auto lassos = LassoManager::Instance();
  lassos->lassoTutorialController().SetLassoTutorialState(LassoTutorialState::GetBttton);
  lassos->getTryTimesUI()->ShowFreePanel();
  Report("lassoLesson", SwrveLassoConstants::PV_TUTORIAL_LASSO_GET_CLICK);
}

}  // namespace game
