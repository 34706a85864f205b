#include "game/offers/OfferPages.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Clock.h"
#include "engine/scene/RectTransform.h"
#include "engine/ui/Text.h"
#include "game/customisation/BadgeManager.h"
#include "game/customisation/BadgeOnUI.h"
#include "game/offers/SpecialSaleInfoUI.h"
#include "game/progression/UnlockAreaManager.h"
#include "game/screens/GoodsPicture.h"
#include "game/screens/KaltoButton.h"
#include "game/store/PayGroup.h"
#include "game/store/ShopRefresh.h"

namespace game {

FIELDS(OfferPages, left, right, helpButton, bonusLine, percent, picture, title, text, bonus, shop,
       pay, badges)
HANDLERS(OfferPages, Next, Previous, ShowHelp)

void OfferPages::OnCreate() {
  places_[0] = left->transform()->AsRect()->anchoredPosition();
  places_[1] = right->transform()->AsRect()->anchoredPosition();
}

const OfferPages::Page* OfferPages::current() const {
  return pages_.empty() ? nullptr : &pages_[static_cast<size_t>(index_)];
}

void OfferPages::SetPages(std::vector<Page> pages) {
  pages_ = std::move(pages);
  ShowPage();
}
void OfferPages::Turn(int step) {
  index_ += step;
  ShowPage();
}

void OfferPages::ShowPage() {
  index_ = std::clamp(index_, 0, std::max(static_cast<int>(pages_.size()) - 1, 0));
  ShowArrows();
  const Page* page = current();
  if (!page) return;
  ShowPicture(*page);
  percent->SetActive(!page->mark.empty());
  percent->GetInChildren<Text>(true)->SetText(page->mark);
  title->SetText(page->title);
  text->SetText(page->text);
  bonus->SetText(page->bonus);
  bonusLine->SetActive(!page->bonus.empty());
  helpButton->SetActive(!page->contents.empty());
  shop->purchaseId = page->product;
  shop->offerPackType = page->type;
  shop->productBefore = page->productBefore;
  shop->priceBefore = page->priceBefore;
  shop->RequestProductInfo();
  badges->SetupIAP(page->product);
  if (turned) turned();
}

void OfferPages::ShowArrows() {
  const int last = static_cast<int>(pages_.size()) - 1;
  const bool both = hasBothArrows && last > 0;
  const bool leads[] = {index_ > 0, index_ < last};
  SceneObject* const arrows[] = {left.get(), right.get()};
  StopRoutine(swaying_);
  for (int i = 0; i < 2; ++i) {
    arrows[i]->transform()->AsRect()->SetAnchoredPosition(places_[i]);
    arrows[i]->SetActive(both || leads[i]);
    arrows[i]->Get<KaltoButton>()->SetEnable(leads[i]);
    if (both && !leads[1 - i]) swaying_ = StartRoutine(Sway(arrows[i]->transform()->AsRect()));
  }
}
Routine OfferPages::Sway(Ref<RectTransform> arrow) {
  constexpr float kTime = 0.3f, kSpeed = 100;  // seconds each way; canvas units a second
  const Vec2 place = arrow->anchoredPosition();
  for (float passed = 0; arrow; passed += Clock::unscaledDt()) {
    const float phase = std::fmod(passed, 2 * kTime);
    arrow->SetAnchoredPosition(place + Vec2(kSpeed * std::min(phase, 2 * kTime - phase), 0));
    co_await NextFrame();
  }
}

void OfferPages::ShowPicture(const Page& page) {
  picture->Show(page.picture);
  if (video_) video_->SetActive(true);  // so that it is found again
  SceneObject* video =
      UnlockAreaManager::Instance()->LoadVideoButton(page.area, picture->transform());
  if (video)
    video_ = video;
  else if (video_)
    video_->SetActive(false);
}

void OfferPages::ShowHelp() {
  std::vector<RewardInfoRef> contents = current()->contents;
  const auto manager = BadgeManager::Instance();
  const int count = manager->GetIapRewardAmount(current()->product);
  if (count > 0 && !manager->DisableForTutorial())
    contents.push_back(RewardInfo::Create(RewardType::Badge, std::to_string(count), 1));
  SpecialSaleInfoUI::Open(current()->title, contents);
}

void OfferPages::SetOnSale(bool isOnSale) { pay->SetOnSale(isOnSale); }

}  // namespace game
