#pragma once
#include "game/core/Singleton.h"

namespace game {

// Reports coins, missions and purchases to the publisher.
class SpecialAnalyticManager : public Singleton<SpecialAnalyticManager> {
  COMPONENT(SpecialAnalyticManager, Singleton<SpecialAnalyticManager>)
 public:
  void MissionOnBegin();
};

}  // namespace game
