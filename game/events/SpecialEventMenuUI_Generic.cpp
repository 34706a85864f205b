#include "game/events/SpecialEventMenuUI_Generic.h"

#include "engine/animation/Animator.h"
#include "engine/ui/ScrollRect.h"
#include "engine/ui/Text.h"
#include "game/core/Auto.h"
#include "game/core/EventTimer.h"
#include "game/core/Helper2D.h"
#include "game/core/sound/AudioGlobal.h"
#include "game/events/SpecialEventBase.h"
#include "game/events/SpecialEventManager.h"
#include "game/events/SpecialEvent_Countdown.h"
#include "game/events/SpecialEvent_PurchaseBase.h"
#include "game/screens/Hud.h"
#include "game/screens/Shown.h"
#include "game/screens/UIController.h"

namespace game {

FIELDS(SpecialEventMenuUI_Generic, scrollRect, hatItemGrid, animalItemGrid, decorationItemGrid,
       lassoItemGrid, specialItemGrid, tokenText, timePanel, endText, waitText, startedText)

void SpecialEventMenuUI_Generic::Initialise() {
  SpecialEventUIBase::Initialise();
  const auto& event = SpecialEventManager::Instance()->activeEvent;
  if (!event) return;
  event->OnTokenValueChanged.Add(this, [this] {
    const int before = shownTokens_;
    UpdateTokenCount();
    if (IsActive() && shownTokens_ > before) CheerTokens();
  });
  game::Show(timePanel, SpecialEventManager::Instance()->IsActiveEvent<SpecialEvent_Countdown>());
  SetupRewardItems();
}

void SpecialEventMenuUI_Generic::SetupRewardItems() {
  for (const SpecialEventReward& reward :
       SpecialEventManager::Instance()->activeEvent->GetEventRewards())
    if (const auto grid = GetTargetItemGrid(reward))
      if (auto* item = SpecialEvent_PurchaseBase::Make(reward, *grid)) purchases.emplace_back(item);
}

Ref<Transform> SpecialEventMenuUI_Generic::GetTargetItemGrid(
    const SpecialEventReward& reward) const {
  switch (reward.rewardType) {
    case SpecialEventRewardType::animal:
      return animalItemGrid;
    case SpecialEventRewardType::decoration:
      return decorationItemGrid;
    case SpecialEventRewardType::lasso:
      return lassoItemGrid;
    case SpecialEventRewardType::special:
      return specialItemGrid;
    case SpecialEventRewardType::hat:
      break;
  }
  return hatItemGrid;
}

// As long as this page is open, Hud leaves the zoo's buttons away.
static void HideZooBar(bool hidden) {
  UIController::Instance()->uiAnim->SetBool(UIController::animTriggerZooBarBotHidden, hidden);
}

void SpecialEventMenuUI_Generic::Show() {
  SpecialEventUIBase::Show();
  Hud::HideZoo(true);
  HideZooBar(true);
  if (scrollRect) scrollRect->SetNormalisedPosition(ScrollRect::kVertical, 1);
  UpdateTokenCount();
  ShowGoods();
}
void SpecialEventMenuUI_Generic::ShowGoods() {
  shownDay_ = EventTimer::GetCurrentLocalDays();
  const bool isStarted = SpecialEventManager::Instance()->IsEventStarted();
  game::Show(waitText, !isStarted);
  game::Show(startedText, isStarted);
  for (const auto& item : purchases) {
    if (!item) continue;
    item->OnMenuUIShow();
    if (IsSorted()) item->Sort();
  }
}
void SpecialEventMenuUI_Generic::Hide() {
  if (!object()->activeSelf()) return;  // others may have hidden the zoo's buttons meanwhile
  SpecialEventUIBase::Hide();
  HideZooBar(false);
  Hud::HideZoo(false);
}

void SpecialEventMenuUI_Generic::OnUpdate() {
  if (shownDay_ != EventTimer::GetCurrentLocalDays()) ShowGoods();
  const auto* event =
      SpecialEventManager::Instance()->GetTypedActiveEvent<SpecialEvent_Countdown>();
  if (!event) return;
  const int left = event->SecondsLeft();
  if (left != std::exchange(shownSeconds_, left)) endText->SetText(Helper2D::GetDHM(left));
}

void SpecialEventMenuUI_Generic::UpdateTokenCount() {
  const auto& event = SpecialEventManager::Instance()->activeEvent;
  if (!event || !tokenText) return;
  shownTokens_ = event->TokenCount();
  tokenText->SetText(std::to_string(shownTokens_));
}

void SpecialEventMenuUI_Generic::CheerTokens() {
  if (!tokenText) return;
  AudioGlobal::UIMissionCompleteTick();
  tokenText->transform()->SetLocalScale(1.5f);
  tokenText->StartRoutine(Auto::ScaleTo(tokenText->transform(), Vec3(1), 0.3f, Ease::BackOut));
}

}  // namespace game
