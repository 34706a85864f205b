#pragma once
#include <vector>

#include "engine/ui/Image.h"
#include "game/Game.h"
#include "game/daily_rewards/BuffType.h"

namespace game {

class LuckyDrawData;

// A slice of the wheel, with the prize that lies on it.
class LuckyDrawItemView : public Component {
  COMPONENT(LuckyDrawItemView, Component)
 public:
  void UpdateView(const LuckyDrawData& row);
  bool IsFor(BuffType type) const;  // before all other kinds

  int angle = 0;  // degrees that the wheel is turned when the pointer shows this slice
  std::vector<BuffType> specialTypeList;
  Needed<Image> itemImage;
  const LuckyDrawData* luckyDrawData = nullptr;
};

}  // namespace game
