#pragma once
#include <memory>
#include <string>
#include <vector>

#include "game/core/Singleton.h"
#include "game/missions/MissionPool.h"

namespace game {

// What missions of one kind have in common. It names the cells of a mission file's row that fill
// its blanks: see assets/missions/FORMAT.md.
struct MissionStructure {
  std::string textStructure;  // for designers
  Mission missionTemplate;
};
RECORD(MissionStructure, textStructure, missionTemplate)

// Makes missions from tables.
class MissionBuilder : public Singleton<MissionBuilder> {
  COMPONENT(MissionBuilder, Singleton<MissionBuilder>)
 public:
  // Of a table below assets/. Null, and an error, without one; rows that say nonsense are left out,
  // with an error too.
  std::unique_ptr<MissionPool> BuildMissionPool(const std::string& missionFile) const;
  // Throws what is wrong with the row.
  std::shared_ptr<Mission> CreateMissionFromStructure(const std::vector<std::string>& fields) const;

  // Of regular animals; an unknown one is an error in the log and changes nothing.
  static void AddAnimalVariant(MissionModifier& modifier, const std::string& variantId);
  static void AddAnimalVariant(MissionAvailability& availability, const std::string& variantId);
  static void AssignAnimalVariant(MissionAvailability& availability,
                                  const MissionModifier& modifier, size_t variantIdx);
  static ObstacleType StringToObstacleType(const std::string& text);  // throws for an unknown one

  std::vector<MissionStructure> structureList;
};

}  // namespace game
