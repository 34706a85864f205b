#pragma once
#include "game/ads_analytics/OnlineVideoData.h"
#include "game/core/Singleton.h"

namespace game {

// Every advertisement that the game shows.
class AdManager : public Singleton<AdManager> {
  COMPONENT(AdManager, Singleton<AdManager>)
 public:
  OnlineVideoData videoData;
};

}  // namespace game
