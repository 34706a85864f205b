#include "game/live_events/SpecialBossGameUI.h"

#include <algorithm>

#include "engine/core/Clock.h"
#include "engine/core/Localisation.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/CanvasGroup.h"
#include "game/animals/Animal.h"
#include "game/core/Auto.h"
#include "game/core/Ease.h"
#include "game/core/FormatText.h"
#include "game/core/economy/ShownCount.h"
#include "game/core/sound/AudioGlobal.h"
#include "game/course/EffectsEvent.h"
#include "game/events/SpecialEventBase.h"
#include "game/events/SpecialEventManager.h"
#include "game/live_events/SpecialBossManager.h"
#include "game/run/GM.h"

namespace game {

FIELDS(SpecialBossGameUI, tokenText, sizeAdjustElement, placeInRun, placeInPause, placeAfterRun,
       placeAfterSeasonRun, tokenDisplayTime, words, wordsTitle, wordsMore, wordsTime, catchEffect)

static int AllPresents() { return SpecialBossManager::Instance()->GetPresentValue(); }

void SpecialBossGameUI::Initialise() {
  SpecialEventUIBase::Initialise();
  currentTokensShown = static_cast<float>(AllPresents());
  UpdateText();
  UpdateSize();
}

void SpecialBossGameUI::UpdateText() {
  tokenText->SetText(Localisation::GroupedNumber(static_cast<int>(currentTokensShown)));
}
void SpecialBossGameUI::UpdateSize() {
  constexpr float kSign = 18;
  const auto signs = static_cast<float>(std::clamp<size_t>(tokenText->text.size(), 1, 8));
  sizeAdjustElement->preferredWidth = signs * kSign + sizeAdjustElement->minWidth;
  sizeAdjustElement->transform()->AsRect()->SetWidth(sizeAdjustElement->preferredWidth);
}

// ---- the run

void SpecialBossGameUI::PlacePresents(Vec2 at) {
  sizeAdjustElement->transform()->AsRect()->SetAnchoredPosition(at);
}
void SpecialBossGameUI::Show() {
  isShowing = GM::Instance()->activeWorldState() == ActiveWorldState::Special_Boss &&
              SpecialBossManager::Instance()->bossMissionActivated();
  object()->SetActive(isShowing);
  HideWords();
  words->Get<CanvasGroup>()->SetAlpha(1);
  PlacePresents(placeInRun);
  HidePresentView();
}
void SpecialBossGameUI::OnGameEnd() {
  SpecialEventUIBase::OnGameEnd();
  HideWords();
  const bool isSeason = static_cast<bool>(SpecialEventManager::Instance()->activeEvent);
  PlacePresents(isSeason ? placeAfterSeasonRun : placeAfterRun);
  HidePresentView();  // the results show it, after what was won
}
void SpecialBossGameUI::OnGameRetry() {
  SpecialEventUIBase::OnGameRetry();
  PlacePresents(placeInRun);
  HidePresentView();
}
void SpecialBossGameUI::OnGamePaused() {
  SpecialEventUIBase::OnGamePaused();
  words->Get<CanvasGroup>()->SetAlpha(0);  // the menu needs the place
  PlacePresents(placeInPause);
  ShowPresentView(1);
}
void SpecialBossGameUI::OnGameResumed() {
  SpecialEventUIBase::OnGameResumed();
  words->Get<CanvasGroup>()->SetAlpha(1);
  PlacePresents(placeInRun);
  HidePresentView();
}

// ---- presents

void SpecialBossGameUI::ShowPresentView(int times) {
  StopRoutine(counting_);
  const int all = AllPresents();
  const int run = SpecialBossManager::Instance()->GetPresentCollentedThisGame();
  currentTokensShown = static_cast<float>(all);
  const std::string sum = Localisation::GroupedNumber(all);
  tokenText->SetText(run <= 0 ? sum : FormatText("(+{0}){1}", {times * run, sum}));
  UpdateSize();
  sizeAdjustElement->object()->SetActive(true);
}
void SpecialBossGameUI::HidePresentView() {
  StopRoutine(counting_);
  sizeAdjustElement->object()->SetActive(false);
}

void SpecialBossGameUI::CountUp(bool isOverDisplay) {
  StopRoutine(counting_);
  counting_ = StartRoutine(FlashPresentUpdate(isOverDisplay));
}
Routine SpecialBossGameUI::FlashPresentUpdate(bool isOverDisplay) {
  previousTokensShown = static_cast<int>(currentTokensShown);
  for (auto all = static_cast<float>(AllPresents()); currentTokensShown != all;
       all = static_cast<float>(AllPresents())) {
    sizeAdjustElement->object()->SetActive(true);
    co_await EndOfFrame();
    currentTokensShown = MoveTowards(
        currentTokensShown, all, static_cast<float>(ShownCount::Step(currentTokensShown - all)));
    const int whole = RoundToInt(currentTokensShown);
    if (currentTokensShown < all && whole > previousTokensShown) {
      AudioGlobal::UICounterMini();
      previousTokensShown = whole;
    }
    UpdateText();
    UpdateSize();
  }
  co_await Auto::WaitUnscaledTime(tokenDisplayTime);
  sizeAdjustElement->object()->SetActive(isOverDisplay);
}

// ---- the boss comes, and is beaten

void SpecialBossGameUI::AnnounceBoss() {
  if (const auto& boss = SpecialBossManager::Instance()->localData.GetActivateBossData())
    Announce(Localisation::Term(boss->titleKey), Localisation::Term(boss->descKey));
}
void SpecialBossGameUI::CelebrateCatch(const SpecialBossData& boss, int presents, Animal* animal) {
  EffectsEvent::PlayAt(catchEffect, animal->playerJoint->position(), animal);
  AudioGlobal::UIMissionComplete();
  Announce(Localisation::Term(boss.titleKey), FormatTerm("bossTamed", {presents}));
}

void SpecialBossGameUI::Announce(const std::string& title, const std::string& more) {
  if (!isShowing) return;
  wordsTitle->SetText(title);
  wordsMore->SetText(more);
  StopRoutine(saying_);
  saying_ = StartRoutine(ShowWords());
}
Routine SpecialBossGameUI::ShowWords() {
  constexpr float kGrows = 0.25f;
  for (float shown = 0; shown < kGrows + wordsTime; shown += Clock::dt()) {
    words->SetActive(Clock::dt() > 0);  // while the game stands still a card may come there
    const float grown = Ease::BackOut(std::min(shown / kGrows, 1.0f));
    words->transform()->SetLocalScale(Vec3(LerpFree(0.6f, 1, grown)));
    co_await NextFrame();
  }
  words->SetActive(false);
}
void SpecialBossGameUI::HideWords() {
  StopRoutine(saying_);  // else it would show them again
  words->SetActive(false);
}

}  // namespace game
