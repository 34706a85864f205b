#include "game/store/ChinaChannelPanel.h"

#include "game/screens/PriceButton.h"
#include "game/store/PayGroup.h"

namespace game {

FIELDS(ChinaChannelPanel, infoText, noteText, payGroup, coinButton, heldButton, heldText)

void ChinaChannelPanel::SetText(const std::string& text, const std::string& note) {
  infoText->SetText(text);
  noteText->SetText(note);
  noteText->object()->SetActive(!note.empty());
}

void ChinaChannelPanel::SetTime(const std::string& text) { infoText->SetText(text); }

void ChinaChannelPanel::Offer(const Ways& ways) {
  payGroup->object()->SetActive(!ways.product.empty());
  if (!ways.product.empty()) payGroup->RefreshPayGroup(ways.product);
  if (coinButton) {
    coinButton->object()->SetActive(ways.coins > 0);
    coinButton->ShowCoins(ways.coins);
  }
  if (!heldButton) return;
  heldButton->SetActive(!ways.held.empty());
  if (heldText) heldText->SetText(ways.held);
}

}  // namespace game
