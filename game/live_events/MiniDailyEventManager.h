#pragma once
#include <string>

#include "game/core/Singleton.h"

namespace game {

class AnimalFollower;

// Small events that change from day to day.
class MiniDailyEventManager : public Singleton<MiniDailyEventManager> {
  COMPONENT(MiniDailyEventManager, Singleton<MiniDailyEventManager>)
 public:
  SceneObject* GetReplacementLevelObject(SceneObject* original);  // what to place instead
  AnimalFollower* GetClover() const;  // of the event of luck; null while it is not on
  float GetRateUpPercentage() const;  // times which rare skins come; 1 without that event
  int IsAddPercentage(int coins);     // of a crate, with what the event of crates adds
  void CreatePools();
  void DestroyPools(bool retry);  // on a retry their objects only go back
  void OnGameBegin();

  // ---- while babies come faster
  void SaveTimeFlags(const std::string& breedId);  // somebody begins to breed
  void UpdateTimeFlagsData(bool isOnce);           // what was gained since the last look
  // Speeds that place up, and shows it on its row.
  void UpdateQuickenTime(int breedingIndex, float sliderPercentage, const std::string& time,
                         bool isInShip);
};

}  // namespace game
