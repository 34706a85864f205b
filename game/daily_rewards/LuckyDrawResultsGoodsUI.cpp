#include "game/daily_rewards/LuckyDrawResultsGoodsUI.h"

#include "engine/core/Localisation.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/daily_rewards/LuckyDrawData.h"
#include "game/daily_rewards/LuckyGiftData.h"

namespace game {

FIELDS(LuckyDrawResultsGoodsUI, luckyIcon, energy, coin, ticket, badge, goldCoinNumber,
       energyCoinNumber, ticketNumber, badgeNumber)

void LuckyDrawResultsGoodsUI::Show(int coins, int energyAmount, int tickets, int badges) {
  const auto line = [](const Ref<SceneObject>& place, const Ref<Text>& number, int amount) {
    place->SetActive(amount > 0);
    number->SetText("+" + Localisation::GroupedNumber(amount));
  };
  line(coin, goldCoinNumber, coins);
  line(energy, energyCoinNumber, energyAmount);
  line(ticket, ticketNumber, tickets);
  line(badge, badgeNumber, badges);
}

void LuckyDrawResultsGoodsUI::UpdateView(const LuckyDrawData& row) {
  luckyIcon->SetSprite(row.Icon());
  const bool hasSpace = ZooAirshipManager::Instance()->IsAirshipUnlocked(ZooAirshipType::SPACE);
  if (row.buffType == BuffType::Reward)
    Show(row.Rolled(0), hasSpace ? row.Rolled(1) : 0, row.Rolled(2), 0);
  else if (row.buffType == BuffType::Coin)
    Show(row.Rolled(0), 0, 0, 0);
  else
    Show(0, 0, row.Rolled(0), 0);
}
void LuckyDrawResultsGoodsUI::RefreshGiftInfo(const LuckyGiftData& gift) {
  luckyIcon->SetSprite(gift.iconPath.Get());
  Show(gift.Coin(), gift.Energy(), gift.Ticket(), gift.Badge());
}

}  // namespace game
