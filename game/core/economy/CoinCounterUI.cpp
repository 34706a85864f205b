/*
 * Shows an amount as grouped digits and fits the frame to the text. OnUpdate moves the shown count
 * towards Amount and redraws only when it has changed.
 */
#include "game/core/economy/CoinCounterUI.h"

#include <algorithm>

#include "engine/core/Localisation.h"
#include "engine/scene/RectTransform.h"
#include "game/core/economy/EconomyManager.h"

namespace game {

FIELDS(CoinCounterUI, coinText, sizeAdjustElement)

int64_t CoinCounterUI::Amount() const { return EconomyManager::Instance()->CurrentMoney(); }

void CoinCounterUI::OnCreate() {
  // Grouping depends on the language, so the text is rebuilt although the count is the same.
  Localisation::OnChanged(this, [this] { Show(); });
}

void CoinCounterUI::OnEnable() {
  coinsShown.Set(Amount());
  Show();
}

void CoinCounterUI::OnUpdate() {
  if (coinsShown.Follow(Amount())) Show();
}

void CoinCounterUI::Show() {
  const std::string text = Localisation::GroupedNumber(coinsShown.whole());
  if (coinText) coinText->SetText(text);
  if (sizeAdjustElement) FitWidth(text, *sizeAdjustElement, *transform());
}

void CoinCounterUI::FitWidth(const std::string& text, LayoutElement& size, Transform& frame) {
  constexpr float kCharacter = 35;  // pixels
  constexpr ptrdiff_t kMost = 8;    // characters; it grows no further
  auto* rect = dynamic_cast<RectTransform*>(&frame);
  if (!rect) return;
  // UTF-8 bytes of the form 10xxxxxx continue a character, so a separator of several bytes counts
  // once.
  const auto startsCharacter = [](char c) { return (c & 0xC0) != 0x80; };
  const auto count = std::count_if(text.begin(), text.end(), startsCharacter);
  // "1,250" has 5 characters and adds 175 to minWidth; from 8 characters on it stays at 280.
  size.preferredWidth =
      size.minWidth + static_cast<float>(std::clamp<ptrdiff_t>(count, 1, kMost)) * kCharacter;
  rect->SetWidth(size.preferredWidth);
}

}  // namespace game
