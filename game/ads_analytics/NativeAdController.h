#pragma once
#include <vector>

#include "engine/core/Object.h"
#include "game/Game.h"
#include "game/ads_analytics/OnlineNativeAdData.h"

namespace game {

class NativeAdview;

// The places for advertisements in the lists of missions. Each is made when it is first needed.
class NativeAdController {
 public:
  NativeAdview* endGameNativeAdview();     // in the results
  NativeAdview* missionBarNativeAdview();  // of the run
  NativeAdview* missionZooBarNativeAdview();
  NativeAdview* ViewFor(NativeAdTrigger trigger);

 private:
  NativeAdview* Made(Ref<NativeAdview>& view, const char* prefab, const char* list);
  Ref<NativeAdview> _endGameNativeAdview, _missionBarNativeAdview, _missionZooBarNativeAdview;
  std::vector<Ref<NativeAdview>> nativeAdviews;
};

}  // namespace game
