#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

class LuckyDrawData;
class LuckyGiftData;

// A prize that was paid at once: how much of what.
class LuckyDrawResultsGoodsUI : public Component {
  COMPONENT(LuckyDrawResultsGoodsUI, Component)
 public:
  void UpdateView(const LuckyDrawData& row);
  void RefreshGiftInfo(const LuckyGiftData& gift);

 private:
  void Show(int coins, int energyAmount, int tickets, int badges);

  Needed<Image> luckyIcon;
  Needed<SceneObject> energy, coin, ticket, badge;
  Needed<Text> goldCoinNumber, energyCoinNumber, ticketNumber, badgeNumber;
};

}  // namespace game
