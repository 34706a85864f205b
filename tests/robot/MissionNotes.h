#pragma once
#include <algorithm>
#include <cstdio>
#include <map>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "game/course/LevelSpawner.h"
#include "game/missions/MissionControllerBase.h"
#include "game/missions/MissionManager.h"

// Tries all missions of the world at once, to see how many runs each would take.
class MissionTrial {
 public:
  void Begin() {
    game::MissionControllerBase* missions =
        game::MissionManager::Instance()->GetActiveMissionController();
    for (const auto* airship : game::MissionManager::Instance()->GetMissionControllers())
      for (const auto& mission : airship->GetMissionPool()->All()) {
        if (mission->areaReq != game::LevelSpawner::Instance()->LoadedArea()) continue;
        const auto progress = std::make_shared<game::MissionProgress>(missions);
        progress->slotIdx = 100 + mission->id;  // no slot that the game knows
        progress->missionInstance = mission->Clone();
        progress->missionInstance->taskTarget = 1e9f;
        missions->trackedMissions.push_back(progress);
        running_.push_back(progress);
        best_[mission->id].push_back(0);
      }
  }
  void Look() {
    for (const auto& progress : running_) {
      float& best = best_[progress->missionInstance->id].back();
      best = std::max(best, progress->missionInstance->progress);
    }
  }
  void End() {
    auto& tracked = game::MissionManager::Instance()->GetActiveMissionController()->trackedMissions;
    std::erase_if(tracked, [](const auto& progress) { return progress->slotIdx >= 100; });
    running_.clear();
  }
  void Report() {
    for (auto& [id, amounts] : best_) {
      std::sort(amounts.begin(), amounts.end());
      float sum = 0;
      for (const float amount : amounts) sum += amount;
      const auto reached = [&amounts = amounts](float share) {
        return amounts[static_cast<size_t>(share * static_cast<float>(amounts.size()))];
      };
      std::printf("mission %d: %.2f a run; every 2nd run %.1f, 3rd %.1f, 5th %.1f, 7th %.1f\n", id,
                  sum / static_cast<float>(amounts.size()), reached(0.5f), reached(0.667f),
                  reached(0.8f), reached(0.857f));
    }
  }

 private:
  std::vector<std::shared_ptr<game::MissionProgress>> running_;
  std::map<int, std::vector<float>> best_;  // of each run, by mission
};

// How many runs the player's missions took.
class MissionLog {
 public:
  void RunEnds() {
    const game::MissionControllerBase* missions =
        game::MissionManager::Instance()->GetActiveMissionController();
    for (const auto& progress : missions->trackedMissions) {
      const game::Mission& mission = *progress->missionInstance;
      if (mission.status == game::MissionStatus::complete)
        runs_[mission.difficulty].emplace_back(mission.numberOfAttempts + 1,
                                               mission.localizedDesc());
    }
  }
  void Report() {
    for (const auto& [difficulty, runs] : runs_) {
      int sum = 0;
      for (const auto& [count, mission] : runs) sum += count;
      const auto& [longest, which] = *std::max_element(runs.begin(), runs.end());
      std::printf("%zu missions of difficulty %d took %.1f runs each, \"%s\" %d\n", runs.size(),
                  difficulty, static_cast<float>(sum) / static_cast<float>(runs.size()),
                  which.c_str(), longest);
    }
    game::MissionControllerBase* missions =
        game::MissionManager::Instance()->GetActiveMissionController();
    for (const auto& progress : missions->trackedMissions)
      std::printf("open for %d runs: %s\n", progress->missionInstance->numberOfAttempts,
                  progress->missionInstance->localizedDescToGo().c_str());
  }

 private:
  std::map<int, std::vector<std::pair<int, std::string>>> runs_;  // by difficulty
};
