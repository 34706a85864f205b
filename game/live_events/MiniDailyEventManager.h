#pragma once
#include "game/core/Singleton.h"

namespace game {

// Small events that change from day to day.
class MiniDailyEventManager : public Singleton<MiniDailyEventManager> {
  COMPONENT(MiniDailyEventManager, Singleton<MiniDailyEventManager>)
 public:
  SceneObject* GetReplacementLevelObject(SceneObject* original);  // what to place instead
  void CreatePools();
  void DestroyPools(bool retry);  // on a retry their objects only go back
  void OnGameBegin();
};

}  // namespace game
