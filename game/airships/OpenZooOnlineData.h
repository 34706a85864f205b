#pragma once
#include "game/core/online/OnlineDataBase.h"

namespace game {

// Whether the panel of a cruise shows its button for a video, and after how long the other one.
class OpenZooOnlineData : public OnlineDataBase {
 public:
  void Init();  // as it stands online now
  void UpdateParamByDict(const Json& dictionary) override;
  int GetTime() const { return IsEnable() ? _time : 0; }  // seconds

 private:
  int _time = 0;
};

}  // namespace game
