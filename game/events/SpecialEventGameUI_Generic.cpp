#include "game/events/SpecialEventGameUI_Generic.h"

#include "engine/core/Clock.h"
#include "engine/core/Math.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/LayoutElement.h"
#include "engine/ui/Text.h"
#include "game/core/economy/CoinCounterUI.h"
#include "game/events/SpecialEventBase.h"
#include "game/events/SpecialEventManager.h"
#include "game/missions/MissionRewardScreen.h"
#include "game/run/AnimalCaptureController.h"
#include "game/screens/UIController.h"
#include "game/zoo/BreedingManagerUI.h"

namespace game {

static constexpr float kFade = 0.15f;  // seconds

FIELDS(SpecialEventGameUI_Generic, tokenText, sizeAdjustElement, fade, placeInRun, placeAfterRun,
       tokenDisplayTime, countsWhatCameHidden)

void SpecialEventGameUI_Generic::Initialise() {
  SpecialEventUIBase::Initialise();
  const auto& event = SpecialEventManager::Instance()->activeEvent;
  if (!event) return;
  tokensShown.Set(event->TokenCount());
  RefreshCount();
}

void SpecialEventGameUI_Generic::Show() {
  SpecialEventUIBase::Show();
  OnGameRetry();
  const auto& event = SpecialEventManager::Instance()->activeEvent;
  if (!event || countsWhatCameHidden) return;
  tokensShown.Set(event->TokenCount());
  RefreshCount();
}

void SpecialEventGameUI_Generic::OnGameRetry() {
  untilResults_ = 0;
  staysNow_ = false;
  Place(placeInRun);
}
void SpecialEventGameUI_Generic::OnGameEnd() {
  const auto& event = SpecialEventManager::Instance()->activeEvent;
  if (!event) return;
  untilResults_ = 1.2f;                  // until then the distance stands there
  tokensShown.Set(event->TokenCount());  // all that the player has
  RefreshCount();
}

// They wait for an answer about a matched pair.
void SpecialEventGameUI_Generic::AwaitResults(const SpecialEventBase& event) {
  const auto pairs = BreedingManagerUI::Instance();
  if (untilResults_ <= 0 || (pairs && pairs->isAsking())) return;
  untilResults_ -= Clock::unscaledDt();
  if (untilResults_ <= kFade) tokenDisplayTimer = 0;
  if (untilResults_ > 0) return;
  Place(placeAfterRun);
  staysNow_ = event.TokenCount() > 0;
}

void SpecialEventGameUI_Generic::Place(Vec2 place) {
  const float side = place.x < 0 ? 1 : 0;
  RectTransform* bar = sizeAdjustElement->transform()->AsRect();
  bar->SetAnchors({side, 1}, {side, 1});
  bar->SetPivot({side, 1});
  bar->SetAnchoredPosition(place);
  fade->alpha = 0;  // it comes anew there
}

void SpecialEventGameUI_Generic::OnUpdate() {
  const auto& event = SpecialEventManager::Instance()->activeEvent;
  if (!event) return;
  if (tokensShown.Follow(event->TokenCount())) {
    tokenDisplayTimer = tokenDisplayTime;
    RefreshCount();
  } else if (tokenDisplayTimer > 0) {
    tokenDisplayTimer -= Clock::unscaledDt();
  }
  AwaitResults(*event);
  // It would lie on the name of a new friend, and on the veil behind finished missions.
  const auto& rewards = UIController::Instance()->missionRewardScreen;
  const bool isInTheWay =
      (rewards && rewards->IsActive()) ||
      AnimalCaptureController::Instance()->currentState == CaptureState::captured;
  const float wanted = (tokenDisplayTimer > 0 || staysNow_) && !isInTheWay ? 1 : 0;
  fade->alpha = MoveTowards(fade->alpha, wanted, Clock::unscaledDt() / kFade);
  fade->object()->SetActive(fade->alpha > 0);
}

void SpecialEventGameUI_Generic::RefreshCount() {
  const std::string text =
      SpecialEventManager::Instance()->activeEvent->CounterText(tokensShown.whole());
  tokenText->SetText(text);
  CoinCounterUI::FitWidth(text, *sizeAdjustElement, *sizeAdjustElement->transform());
}

}  // namespace game
