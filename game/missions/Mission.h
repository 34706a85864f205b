#pragma once
#include <vector>

#include "engine/core/Names.h"
#include "engine/core/Object.h"
#include "game/Game.h"
#include "game/run/Area.h"

namespace game {

class AnimalVariantMetaBase;

NAMED_ENUM(MissionStatus, active, complete, rewarded)

// A condition that progress must meet.
struct MissionModifier {
  std::vector<Ref<AnimalVariantMetaBase>> animalVariantsMeta;
};

// One mission of the player.
struct Mission {
  int id = 0;                 // above 9999: against a boss
  Area areaReq = Area::None;  // where it is played
  bool isBossMission() const { return id > 9999; }
  MissionStatus status = MissionStatus::active;
  int missionStructure = 0;  // which sentence its task is
  std::vector<MissionModifier> modifiers;
};

}  // namespace game
