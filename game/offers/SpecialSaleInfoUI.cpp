#include "game/offers/SpecialSaleInfoUI.h"

#include "engine/ui/Text.h"
#include "game/offers/GiftLine.h"
#include "game/offers/ShowRows.h"

namespace game {

FIELDS(SpecialSaleInfoUI, title, list, line)

void SpecialSaleInfoUI::RefreshView(const std::string& name,
                                    const std::vector<RewardInfoRef>& contents) {
  title->SetText(name);
  ShowRows<GiftLine>(*list, *line, contents,
                     [](auto& shown, const auto& reward) { shown.ShowReward(*reward); });
}

}  // namespace game
