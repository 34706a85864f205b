#pragma once
#include <map>
#include <optional>
#include <string>

#include "game/ads_analytics/AdvertLogicType.h"
#include "game/core/online/OnlineDataBase.h"
#include "game/core/save/PersistentValue.h"

namespace game {

// After so many offers of a video that the player has left alone, the next one multiplies by more.
class OnlineItemData : public OnlineDataBase {
 public:
  void UpdateParamByDict(const Json& dictionary) override;
  AdvertLogicType AdType() const { return _AdType; }
  int addMultiples() const { return _addMultiples; }
  bool IsDue() const { return IsEnable() && *_noPlayVideoTimes >= _noPlayVideoMaxTimes; }
  CloudInt& noPlayVideoTimes() { return *_noPlayVideoTimes; }

 private:
  AdvertLogicType _AdType = AdvertLogicType::Unknown;
  int _noPlayVideoMaxTimes = 0, _addMultiples = 0;
  std::optional<CloudInt> _noPlayVideoTimes;
};

// The online block "Video_Reward_Data".
class OnlineVideoRewardData : public OnlineDataBase {
 public:
  void Init();
  bool IsCountTimes(AdvertLogicType type) const;
  bool IsCanAddMultiples(AdvertLogicType type) const;  // the next offer is such a one
  int GetAddMultiples(AdvertLogicType type) const;
  // Neither saves.
  void AddNoPlayTime(AdvertLogicType type);
  void ClearNoPlayTime(AdvertLogicType type);
  std::string GetTextColor(AdvertLogicType type) const;  // in which its number is written

 private:
  std::map<AdvertLogicType, OnlineItemData> _onlineItemDatas;
  std::map<AdvertLogicType, std::string> textColors;
};

}  // namespace game
