#include "game/screens/Goods.h"

#include "engine/ui/Text.h"
#include "game/core/economy/RewardInfo.h"
#include "game/screens/GoodsPicture.h"
#include "game/screens/PriceButton.h"

namespace game {

FIELDS(Goods, picture, title, note, price)

void Goods::OnEnable() {
  if (note) note->object()->SetActive(!note->text.empty() || !note->term.empty());
}

void Goods::SetNote(const std::string& text) {
  if (!note) return;
  note->SetText(text);
  note->object()->SetActive(!text.empty());
}

void Goods::ShowReward(RewardInfo& reward) {
  picture->ShowReward(reward);
  title->SetText(reward.GetRewardsDesc());
  if (reward.IsOwn()) price->ShowOwned();
}

}  // namespace game
