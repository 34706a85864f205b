#pragma once
#include <algorithm>
#include <cstdio>
#include <map>
#include <memory>
#include <numeric>
#include <string>
#include <utility>
#include <vector>

#include "game/course/LevelSpawner.h"
#include "game/missions/MissionControllerBase.h"
#include "game/missions/MissionManager.h"

// Tries all missions of the world at once, to see how many runs each would take. Those whose
// animals don't run there yet are left out.
class MissionTrial {
 public:
  void Begin() {
    game::MissionControllerBase* missions =
        game::MissionManager::Instance()->GetActiveMissionController();
    for (const auto* airship : game::MissionManager::Instance()->GetMissionControllers())
      for (const auto& mission : airship->GetMissionPool()->All()) {
        if (mission->areaReq != game::LevelSpawner::Instance()->LoadedArea() ||
            !HasAnimals(*mission))
          continue;
        const auto progress = std::make_shared<game::MissionProgress>(missions);
        progress->slotIdx = 100 + mission->id;  // no slot that the game knows
        progress->missionInstance = mission->Clone();
        progress->missionInstance->taskTarget = 1e9f;
        missions->trackedMissions.push_back(progress);
        running_.push_back(progress);
        best_[KeyOf(*mission)].push_back(0);
        missions_[KeyOf(*mission)] = {mission->taskTarget, mission->difficulty,
                                      mission->resetCondition == game::MissionResetCondition::never,
                                      mission->localizedDesc()};
      }
  }
  void Look() {
    for (const auto& progress : running_) {
      float& best = best_[KeyOf(*progress->missionInstance)].back();
      best = std::max(best, progress->missionInstance->progress);
    }
  }
  void End() {
    auto& tracked = game::MissionManager::Instance()->GetActiveMissionController()->trackedMissions;
    std::erase_if(tracked, [](const auto& progress) { return progress->slotIdx >= 100; });
    running_.clear();
  }
  // How many rides each mission takes, and its target if it took as many as its difficulty should.
  void Report() {
    constexpr float kRides[] = {3, 4.5f, 7};
    for (auto& [key, amounts] : best_) {
      const About& mission = missions_[key];
      std::sort(amounts.begin(), amounts.end());
      const auto count = static_cast<float>(amounts.size());
      const float wanted = kRides[mission.difficulty],
                  mean = std::accumulate(amounts.begin(), amounts.end(), 0.0f) / count;
      const auto enough = static_cast<float>(
          amounts.end() - std::lower_bound(amounts.begin(), amounts.end(), mission.target));
      std::printf(
          "mission %d: %.1f rides; in %.1f rides %.1f; %.2f a ride; %s\n", key.second,
          mission.lasts ? mission.target / mean : count / enough, wanted,
          mission.lasts ? mean * wanted : amounts[static_cast<size_t>(count * (1 - 1 / wanted))],
          mean, mission.description.c_str());
    }
  }

 private:
  static bool HasAnimals(const game::Mission& mission) {
    using enum game::MissionAvailabilityType;
    return std::all_of(mission.availabilities.begin(), mission.availabilities.end(),
                       [&](const game::MissionAvailability& offer) {
                         return (offer.type != genusAvailable &&
                                 offer.type != numberOfGenusAvailableGreaterThan) ||
                                offer.Ask(mission.areaReq) ==
                                    game::MissionAvailability::Answer::yes;
                       });
  }

  using Key = std::pair<game::Area, int>;  // each airship counts its own ids
  static Key KeyOf(const game::Mission& mission) { return {mission.areaReq, mission.id}; }

  std::vector<std::shared_ptr<game::MissionProgress>> running_;
  std::map<Key, std::vector<float>> best_;  // of each run
  struct About {
    float target = 0;
    int difficulty = 0;
    bool lasts = false;  // over many rides
    std::string description;
  };
  std::map<Key, About> missions_;
};

// Plays for one mission at a time, until it was done a few times or took too long.
class MissionTurns {
 public:
  std::vector<int> ids;  // empty: whatever the player has
  int most = 60;         // rides for each
  bool isOver() const { return ids.empty(); }

  void Begin() {
    game::MissionControllerBase* missions =
        game::MissionManager::Instance()->GetActiveMissionController();
    missions->trackedMissions.clear();
    if (!progress_) {
      for (const auto* airship : game::MissionManager::Instance()->GetMissionControllers())
        for (const auto& mission : airship->GetMissionPool()->All())
          if (mission->id == ids.front() &&
              mission->areaReq == game::LevelSpawner::Instance()->LoadedArea())
            Take(*mission, missions);
      if (!progress_) return;
    }
    const game::Mission& mission = *progress_->missionInstance;
    if (mission.task == game::MissionTask::animalTamed)
      for (const game::MissionModifier& asked : mission.modifiers)
        if (!asked.animalVariantsMeta.empty()) {
          const game::AnimalVariantMetaBase& animal = *asked.animalVariantsMeta.front();
          // Rare ones only come once the common one is tamed.
          if (asked.type == game::MissionModifierType::onSpecificBreed)
            game::CloudInt(animal.baseAnimalMeta()->GetVariants().front()->id,
                           game::PersistenceType::Highest) = 1;
          game::CloudInt(animal.id, game::PersistenceType::Highest).Reset();  // it runs free again
        }
    progress_->BoostSpawns(true);
    missions->trackedMissions.push_back(progress_);
  }
  void End() {
    constexpr int kOften = 5;
    if (ids.empty()) return;
    if (progress_) {
      ++rides_;
      game::Mission& mission = *progress_->missionInstance;
      if (mission.status != game::MissionStatus::active) {
        ++done_;
        mission.status = game::MissionStatus::active;
        mission.progress = 0;
      }
      if (done_ < kOften && rides_ < most) return;
      std::printf("mission %d: %.1f rides, done %d times; %s\n", mission.id,
                  static_cast<float>(rides_) / static_cast<float>(std::max(done_, 1)), done_,
                  mission.localizedDesc().c_str());
      progress_->BoostSpawns(false);
      progress_.reset();
    } else {
      std::printf("mission %d: not in this world\n", ids.front());
    }
    ids.erase(ids.begin());
    rides_ = done_ = 0;
  }

 private:
  void Take(const game::Mission& mission, game::MissionControllerBase* missions) {
    progress_ = std::make_shared<game::MissionProgress>(missions);
    progress_->slotIdx = 100;  // no slot that the game knows
    progress_->missionInstance = mission.Clone();
    progress_->missionInstance->status = game::MissionStatus::active;
  }
  std::shared_ptr<game::MissionProgress> progress_;
  int rides_ = 0, done_ = 0;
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
