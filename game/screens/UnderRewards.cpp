#include "game/screens/UnderRewards.h"

#include "game/missions/MissionRewardScreen.h"
#include "game/screens/UIController.h"

namespace game {

FIELDS(UnderRewards)

bool UnderRewards::IsAside() const {
  const auto ui = UIController::Instance();
  return ui && ((ui->hatRoot && ui->hatRoot->activeInHierarchy()) ||
                (ui->missionRewardScreen && ui->missionRewardScreen->IsActive()));
}

}  // namespace game
