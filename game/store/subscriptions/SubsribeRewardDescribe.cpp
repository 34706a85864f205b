#include "game/store/subscriptions/SubsribeRewardDescribe.h"

#include "engine/scene/World.h"
#include "game/offers/EpicAniamlManager.h"
#include "game/screens/Shown.h"
#include "game/store/subscriptions/SubscribeModel.h"
#include "game/store/subscriptions/SubsribeRewardItemDescribe.h"

namespace game {

FIELDS(SubsribeRewardDescribe, DescribesPanel, rewardDescribe, tipPanel)
HANDLERS(SubsribeRewardDescribe, Hide)

void SubsribeRewardDescribe::Refresh(const SubscribeModel& model) {
  Show(tipPanel, EpicAniamlManager::Instance()->IsEnable());
  for (const SubscribeRewardItemData& reward : model.ShownItems())
    World::Instantiate(rewardDescribe.get(), DescribesPanel.get())->Refresh(reward);
}
void SubsribeRewardDescribe::Hide() { World::Destroy(object()); }

}  // namespace game
