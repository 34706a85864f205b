#include "game/missions/MissionPool.h"

#include <algorithm>

namespace game {

void MissionPool::Add(std::shared_ptr<Mission> mission) {
  if (mission) missionPool.push_back(std::move(mission));
}

Mission* MissionPool::GetById(int id) const {
  const auto found = std::find_if(missionPool.begin(), missionPool.end(),
                                  [&](const auto& mission) { return mission->id == id; });
  return found == missionPool.end() ? nullptr : found->get();
}

const std::vector<Mission*>& MissionPool::GetFilteredList(
    const std::function<bool(const Mission&)>& filter) {
  filtered_.clear();
  for (const auto& mission : missionPool)
    if (filter(*mission)) filtered_.push_back(mission.get());
  return filtered_;
}

}  // namespace game
