#include "game/missions/MissionBuilder.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "engine/core/Log.h"
#include "engine/core/Numbers.h"
#include "game/core/ConfigTable.h"
#include "game/core/FormatText.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalTables.h"
#include "game/run/kinds/AnimalVariantMeta.h"

namespace game {

FIELDS(MissionBuilder, structureList)

void MissionBuilder::AddAnimalVariant(MissionModifier& modifier, const std::string& variantId) {
  AnimalVariantMeta* variant = AnimalManager::Instance()->GetAnimalVariant(variantId);
  if (!variant) return Log::Error("Animal variant '{}' not found", variantId);
  auto& ids = modifier.animalVariantsIds;
  if (std::find(ids.begin(), ids.end(), variantId) != ids.end()) return;
  ids.push_back(variantId);
  modifier.animalVariantsMeta.emplace_back(variant);
}

void MissionBuilder::AddAnimalVariant(MissionAvailability& availability,
                                      const std::string& variantId) {
  AnimalVariantMeta* variant = AnimalManager::Instance()->GetAnimalVariant(variantId);
  if (!variant) return Log::Error("Animal variant '{}' not found", variantId);
  availability.animalVariantId = variantId;
  availability.animalVariantMeta = variant;
}

void MissionBuilder::AssignAnimalVariant(MissionAvailability& availability,
                                         const MissionModifier& modifier, size_t variantIdx) {
  if (variantIdx >= modifier.animalVariantsIds.size() ||
      variantIdx >= modifier.animalVariantsMeta.size())
    return Log::Error("Variant idx out of range");
  availability.animalVariantId = modifier.animalVariantsIds[variantIdx];
  availability.animalVariantMeta = modifier.animalVariantsMeta[variantIdx];
}

ObstacleType MissionBuilder::StringToObstacleType(const std::string& text) {
  if (const auto type = Parse<ObstacleType>(text)) return *type;
  throw std::runtime_error("there is no obstacle \"" + text + "\"");
}

namespace {

template <class T>
T NumberIn(const std::string& cell) {
  if (const auto number = Parse<T>(cell)) return *number;
  throw std::runtime_error("\"" + cell + "\" is not the number that stands there");
}

// Fills the blanks of a structure with the cells of a row.
struct RowFiller {
  Mission& mission;
  const std::vector<std::string>& cells;  // one for each MissionCell

  const std::string& In(MissionCell cell) const { return cells[static_cast<size_t>(cell)]; }
  const std::string& Animal(MissionCell cell) const {
    const std::string& id = In(cell);
    if (id.empty()) throw std::runtime_error("needs an animal in the column " + ToString(cell));
    if (!AnimalManager::Instance()->GetAnimalVariant(id))
      throw std::runtime_error("there is no animal \"" + id + "\"");
    return id;
  }

  void Fill() const {
    using enum MissionCell;
    for (MissionModifier& m : mission.modifiers) {
      if (m.animalCell != none) MissionBuilder::AddAnimalVariant(m, Animal(m.animalCell));
      if (m.obstacleCell != none)
        m.obstacleType = MissionBuilder::StringToObstacleType(In(m.obstacleCell));
      if (m.amountCell != none) m.availableFloat += NumberIn<float>(In(m.amountCell));
    }
    for (MissionAvailability& a : mission.availabilities) {
      if (a.animalCell != none) MissionBuilder::AddAnimalVariant(a, Animal(a.animalCell));
      if (a.amountCell != none) a.availableFloat += NumberIn<float>(In(a.amountCell));
    }
    for (std::string& term : mission.localizationInsertTerms) term = Filled(term);
  }

  // "{kindOfA}Plural" becomes "zebraPlural".
  std::string Filled(const std::string& term) const {
    using enum MissionCell;
    try {
      return fmt::format(fmt::runtime(term), fmt::arg("a", In(a)),
                         fmt::arg("firstMetre", In(firstMetre)),
                         fmt::arg("kindOfA", AnimalTables::KindOf(In(a))),
                         fmt::arg("kindOfB", AnimalTables::KindOf(In(b))),
                         fmt::arg("target", TextValue(mission.taskTarget).text),
                         fmt::arg("wholeTarget", TextValue(std::ceil(mission.taskTarget)).text),
                         fmt::arg("area", ToString(mission.areaReq)));
    } catch (const std::runtime_error&) {
      throw std::runtime_error("its structure's \"" + term + "\" names a value that there is not");
    }
  }
};

}  // namespace

std::shared_ptr<Mission> MissionBuilder::CreateMissionFromStructure(
    const std::vector<std::string>& fields) const {
  if (fields.size() < 5) throw std::runtime_error("it has too few cells");
  std::vector<std::string> cells = fields;
  cells.resize(static_cast<size_t>(MissionCell::firstMetre) + 1);
  const std::string& animal = cells[static_cast<size_t>(MissionCell::a)];
  if (const auto* variant =
          animal.empty() ? nullptr : AnimalManager::Instance()->GetAnimalVariant(animal))
    cells.back() = fmt::format("{}", variant->minDistToSpawn);

  const int structure = NumberIn<int>(cells[1]);
  if (structure < 0 || structure >= static_cast<int>(structureList.size()))
    throw std::runtime_error("there is no structure " + cells[1]);
  auto mission = structureList[static_cast<size_t>(structure)].missionTemplate.Clone();
  mission->missionStructure = structure;
  mission->id = NumberIn<int>(cells[0]);
  mission->taskTarget = NumberIn<float>(cells[2]);
  mission->difficulty = NumberIn<int>(cells[3]);
  mission->areaReq = static_cast<Area>(NumberIn<int>(cells[4]));
  mission->localizationStructureTerm = "missionStructure" + std::to_string(structure);
  if (mission->isBossMission()) throw std::runtime_error("ids from 10000 on are those of bosses");
  RowFiller{*mission, cells}.Fill();
  return mission;
}

std::unique_ptr<MissionPool> MissionBuilder::BuildMissionPool(
    const std::string& missionFile) const {
  if (missionFile.empty()) return nullptr;
  const std::vector<ConfigTable::Line> lines = ConfigTable::Read(missionFile);
  if (lines.empty()) return nullptr;
  auto pool = std::make_unique<MissionPool>();
  for (size_t i = 1; i < lines.size(); ++i) try {
      pool->Add(CreateMissionFromStructure(lines[i].cells));
    } catch (const std::runtime_error& wrong) {
      lines[i].place.Error(wrong.what());
    }
  return pool;
}

}  // namespace game
