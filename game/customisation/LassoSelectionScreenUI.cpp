#include "game/customisation/LassoSelectionScreenUI.h"

#include <fmt/format.h>

#include "engine/core/Localisation.h"
#include "engine/ui/Text.h"
#include "game/ads_analytics/Report.h"
#include "game/core/Auto.h"
#include "game/core/FormatText.h"
#include "game/core/Helper2D.h"
#include "game/core/sound/AudioGlobal.h"
#include "game/customisation/LassoData.h"
#include "game/customisation/LassoGetTryTimesUI.h"
#include "game/customisation/LassoManager.h"
#include "game/customisation/LassoSelectionButtonUI.h"
#include "game/customisation/PlayerCustomizer.h"
#include "game/customisation/TryOnRow.h"
#include "game/events/SpecialEventBase.h"
#include "game/events/SpecialEventManager.h"
#include "game/events/SpecialEvent_Countdown.h"

namespace game {

FIELDS(LassoSelectionScreenUI, lassoSelectionButtonUI, row, lassoNameText, tryTipText,
       collectedCount, skillDecText, timer, timePanel, LassoNew)
HANDLERS(LassoSelectionScreenUI, ScrollViewMoved)

LassoData* LassoSelectionScreenUI::Center() const {
  const auto& lassos = LassoManager::Instance()->lassoDatas;
  const auto place = static_cast<size_t>(row->center());  // below 0: too great
  return place < lassos.size() ? lassos[place].get() : nullptr;
}

void LassoSelectionScreenUI::OnEnable() {
  Base::OnEnable();
  CenterOn(LassoManager::Instance()->curLassoId);
}
void LassoSelectionScreenUI::OnDisable() {
  Base::OnDisable();
  if (LassoManager::InstanceExists()) LassoManager::Instance()->SetCurLassoModel(false);
}

void LassoSelectionScreenUI::CenterOn(const std::string& id) {
  const auto lassos = LassoManager::Instance();
  lassos->UpdateLassoData();
  std::vector<TryOnRow::Thing> things;
  for (const auto& lasso : lassos->lassoDatas)
    things.push_back(
        {LassoManager::kCoils + lasso->id, lasso->IsUnlockLasso() || lasso->IsHasTryTimes()});
  row->Show(things, lassos->GetLassoindex(id));
  AudioGlobal::UISwitchHat();
  RefreshView();
}
void LassoSelectionScreenUI::ScrollViewMoved() { RefreshView(); }

void LassoSelectionScreenUI::RefreshView() {
  const LassoData* lasso = Center();
  if (!lasso) return;
  const auto lassos = LassoManager::Instance();
  PlayerCustomizer::Instance()->SwitchToLasso(lasso->id);
  lassos->SetCurLassoModel(true);

  collectedCount->SetText(
      fmt::format("{}/{}", lassos->GetUnlockedLassoCount(), lassos->GetLassoCount()));
  lassoNameText->SetText("<color=" + lasso->lassoColor + ">" +
                         Localisation::Term(lasso->lassoName) + "</color>");
  tryTipText->object()->SetActive(!lasso->IsUnlockLasso() && lasso->freeGetTryTimes != 0);
  tryTipText->SetText(FormatTerm(
      "LassoTextGet",
      {fmt::format("{}/{}", lasso->lassoLocalData->playedTimes.Value(), lasso->freeGetTryTimes)}));
  std::string skills = lasso->GetLasssSkillsDec();
  if (skills.ends_with('\n')) skills.pop_back();  // what follows stands right below
  skillDecText->object()->SetActive(!skills.empty());
  skillDecText->SetText(skills);

  const auto event = SpecialEventManager::Instance()->activeEvent;
  const bool ofEvent = event && event->IsEventUnlocked() && !lasso->IsUnlockLasso() &&
                       lasso->jumpToUI == JumpToUI::SpecialEvent;
  timePanel->SetActive(ofEvent);
  LassoNew->SetActive(ofEvent);
  StopRoutine(timeEnumerator);
  if (ofEvent) timeEnumerator = StartRoutine(CountDown());
  lassoSelectionButtonUI->RefreshView(*lasso);
}

Routine LassoSelectionScreenUI::CountDown() {
  const Ref<SpecialEvent_Countdown> event(
      SpecialEventManager::Instance()->GetTypedActiveEvent<SpecialEvent_Countdown>());
  while (event) {
    timer->SetText(Helper2D::GetDHM(event->SecondsLeft()));
    co_await Auto::WaitUnscaledTime(1);
  }
}

void LassoSelectionScreenUI::UpdateButtonState() {
  const LassoData* lasso = Center();
  if (!lasso) return;
  lassoSelectionButtonUI->RefreshView(*lasso);
  row->ShowWon(lasso->IsUnlockLasso() || lasso->IsHasTryTimes());
}
void LassoSelectionScreenUI::EquipOnclick() {
  PlayerCustomizer::Instance()->EquipLasso();
  UpdateButtonState();
}
void LassoSelectionScreenUI::GetTryTimesOnclick() {
  LassoData* lasso = Center();
  if (!lasso) return;
  if (lasso->jumpToUI == JumpToUI::SpecialEvent)
    LassoGetTryTimesUI::GoTo(*lasso);
  else
    LassoManager::Instance()->getTryTimesUI()->ShowFor(*lasso);
  Report("lassoWanted", lasso->id);
}

}  // namespace game
