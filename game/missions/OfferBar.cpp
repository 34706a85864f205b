#include "game/missions/OfferBar.h"

#include "engine/core/Clock.h"
#include "engine/scene/RectTransform.h"
#include "game/screens/UIController.h"

namespace game {

FIELDS(OfferBar, offerText, fullWidthText, button, buttonIcon, descIcon, star, layout,
       defaultTextPosition)
HANDLERS(OfferBar, OnAdVideoClick)

void OfferBar::ShowOffer(const std::string& text, SpriteRef icon, bool fullWidth) {
  const Ref<Text> shown = fullWidth ? fullWidthText : offerText;
  const Ref<Text> hidden = fullWidth ? offerText : fullWidthText;
  if (hidden) hidden->object()->SetActive(false);
  shown->object()->SetActive(true);
  shown->SetText(text);
  if (star) star->object()->SetActive(!fullWidth);
  if (icon && buttonIcon) buttonIcon->SetSprite(icon);
  if (button) button->SetActive(icon != nullptr);
  if (offerText)
    offerText->transform()->AsRect()->SetAnchoredPosition(icon ? defaultTextPosition : Vec2(0));
}

void OfferBar::ShowOffer(const std::string& text, SpriteRef icon, SpriteRef content,
                         ClickDelegate action) {
  clickDelegate = std::move(action);
  ShowOffer(text, std::move(icon), false);
  if (!descIcon) return;
  descIcon->object()->SetActive(content != nullptr);
  if (!content) return;
  descIcon->SetSprite(content);
  constexpr Vec2 kBesideIt{30, 0};
  offerText->transform()->AsRect()->SetAnchoredPosition(defaultTextPosition + kBesideIt);
}

void OfferBar::OnAdVideoClick() {
  if (clickDelegate) clickDelegate(nullptr);
}

void OfferBar::OnEnable() { StartRoutine(RevealBar()); }

Routine OfferBar::Grow(Curve curve, float end) {
  if (!layout) co_return;
  const float height = UIController::Instance()->barHeight;
  for (float time = 0; time < curve.duration(); time += Clock::unscaledDt()) {
    layout->preferredHeight = height * curve.Evaluate(time);
    co_await NextFrame();
  }
  layout->preferredHeight = height * end;
}

Routine OfferBar::RevealBar() {
  co_await StartRoutine(Grow(UIController::Instance()->barRevealCurve, 1));
}

Routine OfferBar::HideBar() {
  co_await StartRoutine(Grow(UIController::Instance()->barHideCurve, 0));
  object()->SetActive(false);
}

}  // namespace game
