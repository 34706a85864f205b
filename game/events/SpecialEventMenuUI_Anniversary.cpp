#include "game/events/SpecialEventMenuUI_Anniversary.h"

#include "game/events/SpecialEventReward.h"

namespace game {

FIELDS(SpecialEventMenuUI_Anniversary, cnyItemGrid, xmasItemGrid, childrensDayItemGrid,
       anniversaryItemGrid)

Ref<Transform> SpecialEventMenuUI_Anniversary::GetTargetItemGrid(
    const SpecialEventReward& reward) const {
  if (reward.rewardType == SpecialEventRewardType::special)
    return SpecialEventMenuUI_Generic::GetTargetItemGrid(reward);
  if (reward.rewardType != SpecialEventRewardType::hat) return nullptr;
  switch (reward.eventType) {
    case EventType::CNY:
      return cnyItemGrid.get();
    case EventType::Christmas:
      return xmasItemGrid.get();
    case EventType::ChildrenDay:
      return childrensDayItemGrid.get();
    case EventType::Anniversary:
      return anniversaryItemGrid.get();
    default:
      return nullptr;
  }
}

}  // namespace game
