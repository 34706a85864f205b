#pragma once
#include "game/core/online/OnlineTimeDataBase.h"

namespace game {

// The online block "Special_Boss_Data": when there is a boss challenge.
class SpecialBossOnlineData : public OnlineTimeDataBase {
 public:
  static SpecialBossOnlineData Create();
  void UpdateParamByDict(const Json& dictionary) override;
  bool IsEnableAdPlay() const { return isEnableAdPlay; }  // videos give further plays

 private:
  bool isEnableAdPlay = false;
};

}  // namespace game
