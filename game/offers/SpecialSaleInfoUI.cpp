#include "game/offers/SpecialSaleInfoUI.h"

#include "engine/ui/LayoutElement.h"
#include "engine/ui/Text.h"
#include "game/core/KaltoEventManager.h"
#include "game/offers/GiftLine.h"
#include "game/offers/ShowRows.h"
#include "game/screens/Windows.h"

namespace game {

FIELDS(SpecialSaleInfoUI, closesOn, title, room, list, line)

static constexpr float kTallest = 800, kSpacing = 16;  // of the list; canvas units

void SpecialSaleInfoUI::OnCreate() {
  KaltoEventManager::Instance()->Register(closesOn, this, &SpecialSaleInfoUI::Close);
}
void SpecialSaleInfoUI::Close() { object()->SetActive(false); }

void SpecialSaleInfoUI::Open(const std::string& name, const std::vector<RewardInfoRef>& contents) {
  Windows::Instance()->Open("SpecialSaleInfoUI");
  Windows::Instance()->Front()->Get<SpecialSaleInfoUI>()->RefreshView(name, contents);
}

void SpecialSaleInfoUI::RefreshView(const std::string& name,
                                    const std::vector<RewardInfoRef>& contents) {
  title->SetText(name);
  ShowRows<GiftLine>(*list, *line, contents,
                     [](auto& shown, const auto& reward) { shown.ShowReward(*reward); });
  const float each = line->rect()->height() + kSpacing;
  room->preferredHeight = std::min(kTallest, each * static_cast<float>(contents.size()) - kSpacing);
}

}  // namespace game
