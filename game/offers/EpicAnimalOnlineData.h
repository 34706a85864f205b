#pragma once
#include "game/core/online/OnlineDataBase.h"

namespace game {

// The online block "Epic_Animal_Data".
class EpicAnimalOnlineData : public OnlineDataBase {
 public:
  void Init();
  int timeLimit = 0;  // days
};

}  // namespace game
