#include "game/offers/OfferCoinOptionPanel.h"

#include "engine/animation/Animator.h"
#include "engine/core/Clock.h"
#include "engine/core/Localisation.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/LayoutElement.h"
#include "engine/ui/Text.h"
#include "game/ads_analytics/Report.h"
#include "game/core/sound/AudioGlobal.h"
#include "game/offers/NewUserManager.h"
#include "game/offers/SpecialOfferManager.h"
#include "game/screens/GoodsPicture.h"
#include "game/screens/UIController.h"

namespace game {

FIELDS(OfferCoinOptionPanel, rewardBoxAnimation, closed, infoObject, coinText, energyText,
       boostText, layoutElement)
HANDLERS(OfferCoinOptionPanel, OnRewardBoxOpen, OnRewardGoods)

static OfferFreeRewardInfo& Box() { return SpecialOfferManager::Instance()->freeRewardInfo; }

void OfferCoinOptionPanel::UpdateView() {
  const bool isThere = SpecialOfferManager::Instance()->IsRewardActive();
  object()->SetActive(isThere);
  if (!isThere) return;
  const bool isOpen = Box().HasOpenRewardBox();
  closed->SetActive(!isOpen);
  infoObject->SetActive(isOpen);
  StartRoutine(PlayBox(isOpen ? "opened" : "idle"));
  if (isOpen) UpdateRewardInfo();
}

Routine OfferCoinOptionPanel::PlayBox(std::string state) {
  co_await EndOfFrame();  // the page shows its models first
  if (const auto box = rewardBoxAnimation->GetInChildren<Animator>(true)) box->Play(state);
}

void OfferCoinOptionPanel::UpdateRewardInfo() {
  const std::pair<Text*, int> amounts[] = {{coinText.get(), Box().GetCoinValue()},
                                           {energyText.get(), Box().GetEnergyValue()},
                                           {boostText.get(), Box().GetBoostValue()}};
  int all = 0;
  for (const auto& [text, amount] : amounts) {
    text->SetText("+" + Localisation::GroupedNumber(amount));
    text->transform()->parent()->object()->SetActive(amount > 0);
    all += amount;
  }
  if (all == 0) object()->SetActive(false);
}

void OfferCoinOptionPanel::OnRewardBoxOpen() {
  if (Box().HasOpenRewardBox()) return;
  Box().UpdateOpenRewardBox();
  Report("freeBoxOpened");
  StartRoutine(OpenRewardBoxAction());
}
Routine OfferCoinOptionPanel::OpenRewardBoxAction() {
  constexpr double kOpens = 0.6;  // seconds
  closed->SetActive(false);
  StartRoutine(PlayBox("open"));
  AudioGlobal::UIPartyBurst();
  co_await UnscaledSeconds(kOpens);
  infoObject->SetActive(true);
  UpdateRewardInfo();
}

void OfferCoinOptionPanel::OnRewardGoods() {
  if (Box().HasRewardGoods()) return;
  Box().TakeGoods();
  Report("freeBoxTaken");
  const auto offers = SpecialOfferManager::Instance();
  if (offers->IsOfferActive())
    StartRoutine(MoveOut());
  else
    UIController::Instance()->HideShop();
  offers->ShowSaleButton(NewUserManager::Instance()->IsShowNewUserBtn());
}
Routine OfferCoinOptionPanel::MoveOut() {
  constexpr double kTime = 0.3, kFades = 0.12;  // seconds
  // The next box has its full height again, also when the page is left meanwhile.
  struct Whole {
    Ref<LayoutElement> of;
    Ref<CanvasGroup> seen;
    float full = of->preferredHeight;
    ~Whole() {
      if (of) of->preferredHeight = full;
      if (seen) seen->alpha = 1;
    }
  } const whole{Ref<LayoutElement>(layoutElement.get()), Ref<CanvasGroup>(Get<CanvasGroup>())};
  for (double passed = 0; passed < kTime; passed += Clock::unscaledDt()) {
    layoutElement->preferredHeight = whole.full * static_cast<float>(1 - passed / kTime);
    whole.seen->alpha = Clamp01(static_cast<float>(1 - passed / kFades));
    co_await NextFrame();
  }
  object()->SetActive(false);
}

}  // namespace game
