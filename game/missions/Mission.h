#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Fields.h"
#include "engine/draw/Texture.h"
#include "game/course/ObstacleType.h"
#include "game/missions/MissionTask.h"
#include "game/run/Area.h"
#include "game/run/kinds/GenusName.h"

namespace game {

class AnimalVariantMetaBase;

// When progress is lost: never, at the end of each run, or also with a crash and with every report
// that fails a condition.
NAMED_ENUM(MissionResetCondition, never, perRun, streak)
// Complete: done, but not paid yet. Rewarded: paid or given up.
NAMED_ENUM(MissionStatus, active, complete, rewarded)
NAMED_ENUM(MissionModifierType, onAnimalType, onSpecificBreed, withoutJumping,
           jumpDistanceTravelled, smashedObstacleIs, smashedAnimalIs, beforeTimeReaches,
           obstacleJumpedTypeIs, inAreaReq, jumpedFromAnimalType, onDifferentAnimals, eatenAnimalIs)
NAMED_ENUM(MissionAvailabilityType, animalTamedCountGreaterThan, animalTamedCountLessThan,
           breedTamed, breedNotTamed, genusUpgradeGreaterThan, BestDistanceGreaterThan,
           genusAvailable, numberOfGenusAvailableGreaterThan)

// The cells of a mission file's row that fill the conditions of its structure: see MissionBuilder.
// Not in the file itself is `firstMetre`: from there on the animal in `a` runs.
NAMED_ENUM(MissionCell, none, target = 2, a = 5, b, c, firstMetre)

// A condition that progress must meet.
struct MissionModifier {
  MissionModifierType type{};
  std::vector<std::string> animalVariantsIds;
  ObstacleType obstacleType{};  // AnyObstacle: all
  // Metres or seconds. withoutJumping remembers here where the last jump was.
  float availableFloat = 0;
  std::vector<Ref<AnimalVariantMetaBase>> animalVariantsMeta;  // those of the ids
  MissionCell animalCell{}, obstacleCell{}, amountCell{};

  MissionModifier Clone() const { return *this; }
};
RECORD(MissionModifier, type, animalVariantsIds, obstacleType, availableFloat, animalCell,
       obstacleCell, amountCell)

// What must be true for a mission to be offered.
struct MissionAvailability {
  enum class Answer { yes, no, done };  // done: the player has reached its goal already

  MissionAvailabilityType type{};
  std::string animalVariantId;
  float availableFloat = 0;
  Ref<AnimalVariantMetaBase> animalVariantMeta;  // that of the id
  MissionCell animalCell{}, amountCell{};

  MissionAvailability Clone() const { return *this; }
  Answer Ask(Area areaReq) const;
};
RECORD(MissionAvailability, type, animalVariantId, availableFloat, animalCell, amountCell)

// Something to do in runs, for coins. A copy is a mission of its own; only animals are shared.
struct Mission {
  static constexpr int kFirstBossId = 10000;  // BossMissionManager::bossMissions follow in order

  int missionStructure = 0;  // which of the builder's it was made from
  MissionTask task{};
  float taskTarget = 0;
  std::vector<MissionModifier> modifiers;  // all must hold when progress is made
  MissionResetCondition resetCondition{};
  float progress = 0;
  MissionStatus status{};
  int id = 0;
  int difficulty = 0;  // 0 to 2
  std::string localizationStructureTerm;
  std::vector<std::string> localizationInsertTerms;  // terms, or what stands behind "[int]"
  bool displayToGo = false;                          // the text ends with what is left
  Area areaReq = Area::None;                         // where it is played
  std::vector<MissionAvailability> availabilities;   // all must hold
  int numberOfAttempts = 0;                          // runs that ended without it

  std::shared_ptr<Mission> Clone() const { return std::make_shared<Mission>(*this); }
  void FindAnimals();  // those that the ids name
  bool isBossMission() const { return id >= kFirstBossId; }
  std::string localizedDesc() const;
  std::string localizedDescToGo() const;
  SpriteRef difficultyIcon() const;
  int missionValue() const;  // coins that it is worth today

  // Whether a condition holds at this moment of the run; some remember something. `animalsRidden`
  // are the kinds that have counted so far.
  bool ModifierCheck(MissionModifier& modifier, std::vector<GenusName>& animalsRidden);
  // Whether it may be offered. isComplete: it may not, because its goal is reached already.
  bool CheckAvailabilities(bool* isComplete = nullptr) const;
};
RECORD(Mission, task, taskTarget, modifiers, resetCondition, id, difficulty,
       localizationStructureTerm, localizationInsertTerms, displayToGo, areaReq, availabilities)

}  // namespace game
