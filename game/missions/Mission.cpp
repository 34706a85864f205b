#include "game/missions/Mission.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Localisation.h"
#include "engine/core/Log.h"
#include "game/core/FormatText.h"
#include "game/course/LevelSpawner.h"
#include "game/missions/BossMissionManager.h"
#include "game/missions/MissionControllerBase.h"
#include "game/missions/MissionManager.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/progression/npsManager.h"
#include "game/run/UpgradeManager.h"
#include "game/run/WorldManager.h"
#include "game/run/WorldMeta.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalVariantMeta.h"
#include "game/zoo/ZooManager.h"

namespace game {

void Mission::FindAnimals() {
  const auto find = [](const std::string& id) -> AnimalVariantMetaBase* {
    AnimalVariantMeta* variant = AnimalManager::Instance()->GetAnimalVariant(id);
    if (!variant) Log::Error("Cannot find variant {}", id);
    return variant;
  };
  for (MissionModifier& modifier : modifiers) {
    modifier.animalVariantsMeta.clear();
    for (const std::string& variant : modifier.animalVariantsIds)
      if (auto* found = find(variant)) modifier.animalVariantsMeta.emplace_back(found);
  }
  for (MissionAvailability& availability : availabilities)
    if (!availability.animalVariantId.empty())
      availability.animalVariantMeta = find(availability.animalVariantId);
}

// ---- texts

std::string Mission::localizedDesc() const {
  if (localizationStructureTerm.empty()) return "";
  const std::string text = Localisation::Term(localizationStructureTerm);
  if (localizationInsertTerms.empty()) {
    if (text.find("{0}") != std::string::npos)
      Log::Error(
          "Corrupt mission structure ({} : {}). Expecting terms to be inserted but nothing is "
          "supplied, check structure in MissionBuilder.",
          localizationStructureTerm, text);
    return text;
  }
  constexpr std::string_view kLiteral = "[int]";
  std::vector<TextValue> values;
  for (const std::string& term : localizationInsertTerms)
    values.emplace_back(term.starts_with(kLiteral) ? term.substr(kLiteral.size())
                                                   : Localisation::Term(term));
  return FormatText(text, values);
}

std::string Mission::localizedDescToGo() const {
  const std::string description = localizedDesc();
  if (status != MissionStatus::active || !displayToGo) return description;
  const std::string toGo = Localisation::Term("missionToGo");
  if (toGo.empty()) {
    Log::Warning("Missing localisation (missionToGo)");
    return description;
  }
  const int left = static_cast<int>(std::ceil(taskTarget - progress));
  return fmt::format("{} ({})", description, FormatText(toGo, {std::to_string(left)}));
}

SpriteRef Mission::difficultyIcon() const {
  if (isBossMission()) return MissionManager::Instance()->bossDifficultyIcon;
  const WorldMeta* world = WorldManager::Instance()->GetWorldMetaByIdx(static_cast<int>(areaReq));
  const auto icon = static_cast<size_t>(difficulty);
  return world && icon < world->missionDifficultyIcons.size()
             ? world->missionDifficultyIcons[icon].Get()
             : nullptr;
}

// ---- what it is worth

int Mission::missionValue() const {
  const MissionControllerBase* missions = MissionManager::Instance()->GetActiveMissionController();
  if (!missions) return 0;
  int paidAs = difficulty;
  if (!npsManager::IsActive()) {
    // A mission from an earlier world pays like the hardest of the newest.
    ZooAirshipUpgradeControllerBase* upgrades =
        ZooAirshipUpgradeManager::Instance()->GetActiveUpgradeController();
    if (upgrades && upgrades->LastUnlockedAreaIdx() != static_cast<int>(areaReq))
      paidAs = missions->difficultyMax;
  }
  const auto stats = UpgradeManager::Instance();
  return ZooManager::GetNiceRoundedNumber(
      MissionManager::GetRawMissionValue(paidAs) *
      stats->GetCompanionUpgrade(UpgradeKeys::babyMissionValueMultiplier).Value() *
      stats->GetGlobalUpgrade(UpgradeKeys::babyGlobalMissionValueMultiplier).Value());
}

// ---- whether it may be offered

// Of the airship that flies there, whichever is in the zoo: a start asks about both.
static const ShipLevelUpgrade* PresentLevel(Area area) {
  const WorldMeta* world = WorldManager::Instance()->GetWorldMetaByArea(area);
  ZooAirshipUpgradeControllerBase* upgrades =
      ZooAirshipUpgradeManager::Instance()->GetUpgradeControllerForWorld(world);
  if (!upgrades || !world) return nullptr;
  const auto level = static_cast<size_t>(upgrades->GetAreaUpgradeLevel(area));
  return level < world->shipLevelUpgrades.size() ? &world->shipLevelUpgrades[level] : nullptr;
}

MissionAvailability::Answer MissionAvailability::Ask(Area areaReq) const {
  using enum MissionAvailabilityType;
  const auto zoo = ZooManager::Instance();
  const auto answer = [](bool yes, Answer otherwise = Answer::no) {
    return yes ? Answer::yes : otherwise;
  };
  if (type == BestDistanceGreaterThan) {
    const auto& best = LevelSpawner::Instance()->bestDistances;
    const auto world = static_cast<size_t>(areaReq);
    return answer(world < best.size() && static_cast<float>(best[world]) > availableFloat);
  }
  if (npsManager::IsActive()) {
    const auto nodes = npsManager::Instance();
    if (type == numberOfGenusAvailableGreaterThan) {
      const WorldAnimalMeta* kinds = AnimalManager::Instance()->GetWorldAnimalMeta(areaReq);
      return answer(!kinds || static_cast<float>(nodes->GetAreaLevel(areaReq)) > availableFloat);
    }
    if (type == genusAvailable && animalVariantMeta)
      return answer(nodes->IsAnimalUnlocked(animalVariantMeta->genusName()));
    // No node brings a boss: it waits in a run of its own.
    if (type == breedNotTamed && animalVariantMeta &&
        !BossMissionManager::Instance()->IsBossAnimal(animalVariantMeta.get()) &&
        zoo->CanCaptureAnimal(animalVariantMeta.get()))
      return answer(nodes->IsAnimalVariantUnlocked(animalVariantMeta.get()));
  }
  if (type == numberOfGenusAvailableGreaterThan) {
    const ShipLevelUpgrade* level = PresentLevel(areaReq);
    return answer(level && static_cast<float>(level->includedAnimals.size()) > availableFloat);
  }
  if (!animalVariantMeta) return Answer::no;
  const GenusName genus = animalVariantMeta->genusName();
  switch (type) {
    case animalTamedCountGreaterThan:
      return answer(static_cast<float>(zoo->GetGenusAnimalCount(genus, false, true)) >
                    availableFloat);
    case animalTamedCountLessThan:
      return answer(
          static_cast<float>(zoo->GetGenusAnimalCount(genus, false, true)) < availableFloat,
          Answer::done);
    case breedTamed:
      return answer(!zoo->CanCaptureAnimal(animalVariantMeta.get()));
    case breedNotTamed:
      return answer(zoo->CanCaptureAnimal(animalVariantMeta.get()), Answer::done);
    case genusUpgradeGreaterThan:
      return answer(static_cast<float>(zoo->GetGenusUpgradeLevel(genus)) > availableFloat);
    case genusAvailable: {
      const ShipLevelUpgrade* level = PresentLevel(areaReq);
      return answer(level && level->IsAnimalIncluded(genus));
    }
    default:
      return Answer::yes;
  }
}

bool Mission::CheckAvailabilities(bool* isComplete) const {
  using enum MissionAvailability::Answer;
  auto answer = yes;
  if (!npsManager::IsActive() &&
      !ZooAirshipUpgradeManager::Instance()->GetActiveUpgradeController())
    answer = no;
  for (size_t i = 0; i < availabilities.size() && answer == yes; ++i)
    answer = availabilities[i].Ask(areaReq);
  if (isComplete) *isComplete = answer != no;
  return answer == yes;
}

}  // namespace game
