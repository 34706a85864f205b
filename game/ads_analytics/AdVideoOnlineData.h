#pragma once
#include <map>

#include "game/ads_analytics/AdvertLogicType.h"
#include "game/core/online/OnlineDataBase.h"

namespace game {

// Which parts of the zoo offer videos: the online block "AdVideo_Opt_Data".
class AdVideoOnlineData {
 public:
  void Init();
  bool IsEnable(AdvertLogicType type) const;
  int GetReduceBreedingTime() const { return reduceBreedingTime; }

  int reduceBreedingTime = 7200;  // seconds that one takes off

 private:
  std::map<AdvertLogicType, OnlineDataBase> _adVideoDict;
};

}  // namespace game
