#pragma once
#include "game/core/online/OnlineDataBase.h"

namespace game {

// Whether there are lassos to choose from, as the servers say: {"open": "on", "isHasVideo": true}.
class LassoOnlineData : public OnlineDataBase {
 public:
  static LassoOnlineData Create();

  bool isHasVideo = false;       // tries for videos
  bool isOpenLasso1011 = false;  // "lasso1011" is offered
};

}  // namespace game
