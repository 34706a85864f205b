#include "game/store/ChinaChannelPanel.h"

#include "game/store/PayGroup.h"

namespace game {

FIELDS(ChinaChannelPanel, infoText, noteText, payGroup, coinButton, coinText, heldButton, heldText)

void ChinaChannelPanel::SetText(const std::string& text, const std::string& note) {
  infoText->SetText(text);
  noteText->SetText(note);
  noteText->object()->SetActive(!note.empty());
}

void ChinaChannelPanel::SetTime(const std::string& text) { infoText->SetText(text); }

void ChinaChannelPanel::Offer(const Ways& ways) {
  payGroup->object()->SetActive(!ways.product.empty());
  if (!ways.product.empty()) payGroup->RefreshPayGroup(ways.product);
  const auto show = [](const Ref<SceneObject>& button, const Ref<Text>& text,
                       const std::string& words) {
    if (button) button->SetActive(!words.empty());
    if (text) text->SetText(words);
  };
  show(coinButton, coinText, ways.coins);
  show(heldButton, heldText, ways.held);
}

}  // namespace game
