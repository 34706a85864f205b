#pragma once
#include "game/core/economy/CoinCounterUI.h"

namespace game {

// The player's badges, as long as there are any.
class BadgeCounterUI : public CoinCounterUI {
  COMPONENT(BadgeCounterUI, CoinCounterUI)
 protected:
  void OnEnable() override;
  int64_t Amount() const override;
};

}  // namespace game
