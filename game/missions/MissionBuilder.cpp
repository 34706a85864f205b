#include "game/missions/MissionBuilder.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <stdexcept>

#include "engine/core/Log.h"
#include "game/core/ConfigTable.h"
#include "game/core/FormatText.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalMeta.h"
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
  T number{};
  const char* const end = cell.data() + cell.size();
  if (const auto read = std::from_chars(cell.data(), end, number);
      read.ec != std::errc() || read.ptr != end)
    throw std::runtime_error("\"" + cell + "\" is not the number that stands there");
  return number;
}

std::string Literal(const TextValue& value) { return "[int]" + value.text; }
std::string WholeLiteral(float value) { return Literal(std::ceil(value)); }

// Fills the blanks of a structure with the last cells of a row.
struct RowFiller {
  Mission& mission;
  const std::vector<std::string>& cells;

  MissionModifier& M(size_t i) const { return mission.modifiers.at(i); }
  MissionAvailability& A(size_t i) const { return mission.availabilities.at(i); }
  const std::string& Animal(size_t cell) const {
    if (cells[cell].empty())  // a, b and c are the last columns
      throw std::runtime_error(std::string("needs an animal in the column ") + "abc"[cell - 5]);
    if (!AnimalManager::Instance()->GetAnimalVariant(cells[cell]))
      throw std::runtime_error("there is no animal \"" + cells[cell] + "\"");
    return cells[cell];
  }
  void Add(MissionModifier& to, size_t cell) const {
    MissionBuilder::AddAnimalVariant(to, Animal(cell));
  }
  void Set(MissionAvailability& to, size_t cell) const {
    MissionBuilder::AddAnimalVariant(to, Animal(cell));
  }
  static void Assign(MissionAvailability& to, const MissionModifier& from) {
    MissionBuilder::AssignAnimalVariant(to, from, 0);
  }
  float Amount(size_t cell) const { return static_cast<float>(NumberIn<int>(cells[cell])); }

  void Fill() const {
    const std::string target = Literal(mission.taskTarget),
                      whole = WholeLiteral(mission.taskTarget),
                      area = "area" + ToString(mission.areaReq);
    const auto kind = [](const Ref<AnimalVariantMetaBase>& variant) -> const AnimalMeta& {
      if (!variant) throw std::runtime_error("its animal is missing");
      return *variant->baseAnimalMeta();
    };
    const auto singular = [&](const auto& v) { return kind(v).LocalizationTermSingular(); };
    const auto plural = [&](const auto& v) { return kind(v).LocalizationTermPlural(); };
    const auto first = [](const MissionModifier& m) {
      return m.animalVariantsMeta.empty() ? Ref<AnimalVariantMetaBase>()
                                          : m.animalVariantsMeta.front();
    };
    std::vector<std::string>& terms = mission.localizationInsertTerms;
    const int structure = mission.missionStructure;
    const std::string obstacles =
        "obstacle" + cells[5] + (structure >= 34 ? "PluralGreatWall" : "Plural");

    switch (structure) {
      case 0:
        Add(M(0), 5);
        Assign(A(0), M(0));
        terms = {singular(A(0).animalVariantMeta), target};
        break;
      case 1:
      case 3:
        Add(M(0), 5);
        Assign(A(0), M(0));
        Assign(A(1), M(0));
        A(1).availableFloat = Amount(6);
        terms = {plural(A(0).animalVariantMeta), target};
        break;
      case 2:
        Add(M(0), 5);
        Assign(A(0), M(0));
        Assign(A(1), M(0));
        terms = {singular(A(0).animalVariantMeta)};
        break;
      case 4:
        Add(M(0), 5);
        Assign(A(0), M(0));
        terms = {plural(A(0).animalVariantMeta), target};
        break;
      case 5:
      case 6:
      case 34:
      case 35:
        M(0).obstacleType = MissionBuilder::StringToObstacleType(cells[5]);
        Set(A(0), 6);
        Set(A(1), 6);
        A(1).availableFloat = Amount(7);
        terms = {obstacles, target, area};
        break;
      case 10:
      case 11:
      case 36:
      case 37:
        M(0).obstacleType = MissionBuilder::StringToObstacleType(cells[5]);
        terms = {obstacles, target, area};
        break;
      case 12:
      case 13:
        M(0).availableFloat = Amount(5);
        Set(A(0), 6);
        terms = {Literal(M(0).availableFloat), target, area};
        break;
      case 14:
        M(0).availableFloat = Amount(5);
        Add(M(1), 6);
        Assign(A(0), M(1));
        Set(A(1), 6);
        A(1).availableFloat = Amount(7);
        terms = {Literal(M(0).availableFloat), singular(A(0).animalVariantMeta)};
        break;
      case 15: {
        // Offered a little before the player rides as far as the animal lives.
        constexpr float kAhead = 300;
        Add(M(0), 5);
        Assign(A(0), M(0));
        Assign(A(1), M(0));
        const auto* variant = dynamic_cast<const AnimalVariantMeta*>(first(M(0)).get());
        if (!variant) throw std::runtime_error("its animal is missing");
        A(2).availableFloat = variant->minDistToSpawn - kAhead;
        terms = {variant->LocalizationTermName(), WholeLiteral(A(2).availableFloat + kAhead), area};
        break;
      }
      case 16:
      case 17:
        M(0).availableFloat = Amount(5);
        if (structure == 16) A(0).availableFloat = mission.taskTarget;
        Set(A(structure == 16 ? 1 : 0), 6);
        terms = {whole, WholeLiteral(M(0).availableFloat), area};
        break;
      case 18:
      case 19:
        A(0).availableFloat = mission.taskTarget - 1;
        terms = {target, area};
        break;
      case 20:
        break;
      case 21:
      case 22:
        Set(A(0), 5);
        terms = {target, area};
        break;
      case 23:
      case 24:
      case 25:
        Add(M(0), 5);
        Assign(A(0), M(0));
        Assign(A(1), M(0));
        A(1).availableFloat = Amount(6);
        terms = {target, singular(first(M(0)))};
        break;
      case 26:
      case 27:
        Add(M(0), 5);
        Set(A(1), 6);
        Assign(A(0), M(0));
        if (structure == 27) {
          Assign(A(2), M(0));
          A(2).availableFloat = Amount(7);
        }
        terms = {target, plural(first(M(0)))};
        break;
      case 30:
      case 31:
      case 32:
      case 33:
        terms = {target};
        break;
      default:  // 7, 8, 9, 28, 29
        terms = {target, area};
    }
  }
};

}  // namespace

std::shared_ptr<Mission> MissionBuilder::CreateMissionFromStructure(
    const std::vector<std::string>& fields) const {
  constexpr int kLastWithBlanks = 37;
  constexpr size_t kCells = 8;
  if (fields.size() < 5) throw std::runtime_error("it has too few cells");
  std::vector<std::string> cells = fields;
  cells.resize(std::max(cells.size(), kCells));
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
  if (structure > kLastWithBlanks) return mission;
  try {
    RowFiller{*mission, cells}.Fill();
  } catch (const std::out_of_range&) {
    throw std::runtime_error("structure " + cells[1] +
                             " lacks a condition that its rows fill: see FORMAT.md");
  }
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
