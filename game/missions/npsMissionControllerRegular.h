#pragma once
#include "game/missions/MissionControllerBase.h"

namespace game {

// The missions of players with the node progression, for both airships.
class npsMissionControllerRegular : public MissionControllerBase {
 public:
  std::string GetCloudKey() const override { return "mission"; }
  std::string GetCloudKey(int slotIdx) const override {
    return GetCloudKey() + std::to_string(slotIdx);
  }

 protected:
  const Mission* GetRandomMission() override;
};

}  // namespace game
