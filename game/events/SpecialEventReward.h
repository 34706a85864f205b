#pragma once
#include <memory>
#include <string>

#include "engine/core/Fields.h"
#include "engine/core/Names.h"
#include "game/customisation/HatDef.h"
#include "game/events/EventType.h"

namespace game {

class DecorationData;
class LassoData;

NAMED_ENUM(SpecialEventRewardType, hat, special, animal, decoration, lasso)

// Something that an event sells for its tokens.
struct SpecialEventReward {
  SpecialEventRewardType rewardType = SpecialEventRewardType::hat;
  int cost = 0;  // tokens
  Ref<HatDef> hat;
  std::string animalId;                   // "zebra5"
  std::string baseAnimal;                 // the variant that must be unlocked first; none: any time
  std::string specialId;                  // what it is, the event knows
  EventType eventType = EventType::None;  // the first one that had it
  // Those of decorations and lassos are made from their tables.
  DecorationData* decorationData = nullptr;
  std::shared_ptr<LassoData> lassoData;
};
RECORD(SpecialEventReward, rewardType, cost, hat, animalId, baseAnimal, specialId, eventType)

}  // namespace game
