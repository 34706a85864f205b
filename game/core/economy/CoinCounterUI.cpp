#include "game/core/economy/CoinCounterUI.h"

#include <algorithm>

#include "engine/core/Localisation.h"
#include "engine/scene/RectTransform.h"
#include "game/core/economy/EconomyManager.h"

namespace game {

FIELDS(CoinCounterUI, coinText, sizeAdjustElement)

int64_t CoinCounterUI::Amount() const { return EconomyManager::Instance()->CurrentMoney(); }

void CoinCounterUI::OnCreate() {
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
  auto* rect = dynamic_cast<RectTransform*>(&frame);
  if (!rect) return;
  const auto characters = static_cast<float>(std::clamp<ptrdiff_t>(
      std::count_if(text.begin(), text.end(), [](char c) { return (c & 0xC0) != 0x80; }), 1, 8));
  size.preferredWidth = size.minWidth + characters * 35;
  rect->SetWidth(size.preferredWidth);
}

}  // namespace game
