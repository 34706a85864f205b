#pragma once
#include <memory>
#include <vector>

#include "game/course/ZoneDef.h"
#include "game/events/SpecialEvent_Countdown.h"

namespace game {

class WorldMeta;

// A seasonal event with a course of its own, which lies in one of the worlds.
class SpecialEventBaseWithZoneDef : public SpecialEvent_Countdown {
  COMPONENT(SpecialEventBaseWithZoneDef, SpecialEvent_Countdown)
 public:
  void ModifyPools(PoolOperation operation) override;

  Ref<WorldMeta> targetWorld;  // where its runs take place
  Ref<LevelChunk> startingChunk;
  std::vector<std::shared_ptr<ZoneDef>> zoneDefs;
  bool isActive = false;  // its own world is being played

 protected:
  void LoadCourse();  // before the first run there

 private:
  std::string course;                     // template of a WorldDef with its zones
  std::vector<Ref<SceneObject>> things_;  // that stand there
};

}  // namespace game
