#pragma once
#include <map>
#include <string>
#include <vector>

#include "game/core/Singleton.h"
#include "game/core/save/PersistentValue.h"
#include "game/live_events/MiniDailyEventObstacleOnlineData.h"
#include "game/live_events/MiniDailyEventOnlineData.h"

namespace game {

class AnimalFollower;
class Obstacle;
class Pickup;
class SpeedBreeding;

// Small events that come for some hours: crates hold more coins, rare skins more luck, babies come
// faster, and odd things stand on the course. What a world brings is decided when it is loaded.
//
//   MiniDailyEventManager.cpp   what the rider meets
//   MiniDailyEventBreeding.cpp  babies
class MiniDailyEventManager : public Singleton<MiniDailyEventManager> {
  COMPONENT(MiniDailyEventManager, Singleton<MiniDailyEventManager>)
 public:
  // ---- on the course
  void CreatePools();             // a world was loaded
  void DestroyPools(bool retry);  // on a retry their objects only go back
  void OnGameBegin();
  SceneObject* GetReplacementLevelObject(SceneObject* original);  // what to place instead
  int IsAddPercentage(int coins);  // of a crate, with what the event of crates adds
  bool IsOpenEventLucky() const;
  float GetRateUpPercentage() const;  // times which rare skins come; 1 without that event
  AnimalFollower* GetClover() const;  // of the event of luck; null while it is not on

  // ---- while babies come faster
  void SaveTimeFlags(const std::string& breedId);  // somebody begins to breed
  void UpdateTimeFlagsData();                      // what was gained since the last look
  // Speeds that place up, and shows it on its row.
  void UpdateQuickenTime(int breedingIndex, float sliderPercentage, const std::string& time,
                         bool isInShip);

 protected:
  void OnCreate() override;

 private:
  int GetAddPercentage() const;  // times which crates pay in this world; 1 without that event
  SceneObject* PickObstacle();   // null: the old one stays

  // From when on a pair still has to gain time, and until when it does.
  struct TimeFlagStruct {
    int offlineTime = 0, endTime = 0;
    std::string breedId;
  };
  std::vector<TimeFlagStruct> TimeFlags();
  void KeepTimeFlags(const std::vector<TimeFlagStruct>& flags);
  float QuickenPercentage() const;  // 2: twice as fast
  void Quicken(int breedingIndex);

  MiniDailyEventOnlineData breeding, crates, lucky;
  MiniDailyEventObstacleOnlineData decorationData;

  Ref<Pickup> pickup2, pickup3;  // crates that pay twice, and still more
  Ref<AnimalFollower> luckyLambClover;

  struct SwapItem {
    MiniDailyEventObstacleItemOnlineData data;
    Ref<Obstacle> obstacle;
    int count = 0;  // in this run
  };
  std::vector<SwapItem> swaps;  // of the loaded world
  Ref<Pickup> crate;            // that it has instead of its own
  int cratePays = 1;

  CloudString activeBreedId{"activeBreedIdKey", PersistenceType::Latest};
  std::vector<float> quickenTime{0, 0};  // seconds that the places still have to gain
  std::vector<Ref<SpeedBreeding>> speedViews{5};
  Ref<SceneObject> speedIconBreedShipObj;
};

}  // namespace game
