/*
 * Restores the handle's initial alpha on movement, holds it, then fades it with the time left.
 */
#include "game/screens/FadingScrollbar.h"

#include "engine/core/Clock.h"
#include "engine/ui/Image.h"

namespace game {

FIELDS(FadingScrollbar, fadeDuration, fadeHold)
HANDLERS(FadingScrollbar, ValueChanged)

void FadingScrollbar::OnCreate() {
  image_ = Get<Image>();
  startAlpha = a = image_->color.a;
}
void FadingScrollbar::SetAlpha(float alpha) { image_->color.a = a = alpha; }

void FadingScrollbar::ValueChanged() {
  fadeTimer = fadeHold + fadeDuration;
  if (image_) SetAlpha(startAlpha);
}
void FadingScrollbar::OnUpdate() {
  fadeTimer -= Clock::unscaledDt();
  // With the default times the timer starts at 1 s; at 0.25 s left, alpha is half its initial
  // value.
  if (fadeDuration > fadeTimer) SetAlpha(std::max(fadeTimer, 0.0f) / fadeDuration * startAlpha);
}

}  // namespace game
