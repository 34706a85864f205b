#pragma once
#include "game/events/SpecialEventMenuUI_Generic.h"

namespace game {

// The birthday's window: the statue, and hats in a list for each season that had them first.
class SpecialEventMenuUI_Anniversary : public SpecialEventMenuUI_Generic {
  COMPONENT(SpecialEventMenuUI_Anniversary, SpecialEventMenuUI_Generic)
 protected:
  Ref<Transform> GetTargetItemGrid(const SpecialEventReward& reward) const override;
  bool IsSorted() const override { return false; }

 private:
  Needed<Transform> cnyItemGrid, xmasItemGrid, childrensDayItemGrid, anniversaryItemGrid;
};

}  // namespace game
