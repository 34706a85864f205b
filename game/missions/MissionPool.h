#pragma once
#include <functional>
#include <memory>
#include <vector>

#include "game/missions/Mission.h"

namespace game {

// All missions that a controller may hand out. Players work on copies.
class MissionPool {
 public:
  void Add(std::shared_ptr<Mission> mission);
  Mission* GetById(int id) const;  // null if missing
  // The list is the same each time: read it before you ask again.
  const std::vector<Mission*>& GetFilteredList(const std::function<bool(const Mission&)>& filter);
  int Count() const { return static_cast<int>(missionPool.size()); }
  const std::vector<std::shared_ptr<Mission>>& All() const { return missionPool; }

 private:
  std::vector<std::shared_ptr<Mission>> missionPool;
  std::vector<Mission*> filtered_;
};

}  // namespace game
