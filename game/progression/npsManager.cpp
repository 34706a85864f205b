#include "game/progression/npsManager.h"

#include <algorithm>

#include "engine/core/Localisation.h"
#include "engine/core/Log.h"
#include "engine/scene/World.h"
#include "game/core/KaltoGameUtils.h"
#include "game/core/KaltoLocalization.h"
#include "game/core/save/Cloud.h"
#include "game/progression/ABTesting.h"
#include "game/progression/OnlineNpsData.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/run/kinds/AnimalVariantMetaBase.h"
#include "game/run/kinds/WorldAnimalMeta.h"

namespace game {

FIELDS(npsManager, unlockAllNodesByDefault, areaUnlockNodes, nodeCampArt, nodeAreaDecorations,
       decorationRandomValuesFile, dayRangeCostScales, missionValueMultipliers,
       crateValueMultiplier, enclosureCostFile, enclosureCostLegacyFile, zooUpgradeCostFile,
       enclosureCostUnifiedFile)

template <class T>
static bool Holds(const std::vector<T>& list, const T& item) {
  return std::find(list.begin(), list.end(), item) != list.end();
}

// ---- which players have it

bool npsManager::IsActive() {
  if (KaltoLocalization::IsChinaChannel()) return false;
  // Only the game's scene knows which players have nodes; in others nothing needs them.
  if (!ABTesting::InstanceExists() && !World::FindFirst<ABTesting>()) return false;
  return ABTesting::Instance()->IsInNpsTest();
}

OnlineNpsData& npsManager::onlineNpsData() {
  static OnlineNpsData data = [] {
    OnlineNpsData read;
    read.Init();
    return read;
  }();
  return data;
}

std::string npsManager::GetNpsABTestGroupId() {
  if (groupId.Value().empty()) {
    groupId = IsActive() ? "1" : KaltoGameUtils::IsNewUser() ? "3" : "2";
    Cloud::Provider().Storage.Save();
  }
  return groupId;
}

// ---- what is unlocked

bool npsManager::IsAreaUnlocked(Area area) const { return Holds(unlockedAreas, area); }
bool npsManager::IsAnimalUnlocked(GenusName genus) const { return Holds(unlockedAnimals, genus); }
bool npsManager::IsAnimalVariantUnlocked(const AnimalVariantMetaBase* variant) const {
  if (!variant) return false;
  const auto list = unlockedAnimalVariants.find(variant->genusName());
  return list != unlockedAnimalVariants.end() && Holds(list->second, variant);
}
bool npsManager::IsAirshipUnlocked(ZooAirshipType type) const {
  const auto airships = ZooAirshipUpgradeManager::Instance();
  return type == ZooAirshipType::REGULAR ||
         std::any_of(unlockedAreas.begin(), unlockedAreas.end(),
                     [&](Area area) { return airships->GetZooAirshipTypeByArea(area) == type; });
}

int npsManager::GetAnimalUnlockNumber(const AnimalMeta* kind) const {
  const auto found =
      kind ? std::find(unlockedAnimals.begin(), unlockedAnimals.end(), kind->genusName)
           : unlockedAnimals.end();
  return found == unlockedAnimals.end() ? -1 : static_cast<int>(found - unlockedAnimals.begin());
}
int npsManager::GetAnimalUnlockLevel(GenusName genus) const {
  const auto found = animalUnlockLevels.find(genus);
  return found == animalUnlockLevels.end() ? 0 : found->second;
}
int npsManager::NodesUntil(GenusName genus) const {
  int closed = 0;
  for (const auto& node : nodes) {
    if (!node->unlocked) ++closed;
    if (std::find(node->genusNames.begin(), node->genusNames.end(), genus) !=
        node->genusNames.end())
      return IsAnimalUnlocked(genus) ? 0 : closed;
  }
  return 0;
}
int npsManager::GetAreaLevel(Area area) const {
  const auto animals = AnimalManager::Instance();
  return static_cast<int>(
      std::count_if(unlockedAnimals.begin(), unlockedAnimals.end(), [&](GenusName genus) {
        const AnimalMeta* kind = animals->GetAnimalMeta(genus);
        return kind && kind->area() == area;
      }));
}
int npsManager::GetMaxAreaLevel(Area area) const {
  const WorldAnimalMeta* kinds = AnimalManager::Instance()->GetWorldAnimalMeta(area);
  return kinds ? kinds->animalCount() : 0;
}

// ---- the chain

bool npsManager::IsAtLevelMax() const {
  return !nodes.empty() && (!activeNode || UnlockLevel() > UnlockLevelMax());
}
Area npsManager::ActiveNodeArea() const {
  return activeNode ? activeNode->area : lastNode ? lastNode->area : Area::None;
}
Area npsManager::LastNodeArea() const { return lastNode ? lastNode->area : Area::Savannah; }

std::string npsManager::GetNextStopString() const {
  if (!activeNode) {
    Log::Error("No node!");
    return "";
  }
  return fmt::format("{}  {} {}", Localisation::Term("mapNextStop"),
                     Localisation::Term("area" + ToString(activeNode->area)),
                     activeNode->areaLevel);
}

void npsManager::CompleteAreaSelectTutorial() {
  firstAreaSelected = true;
  Cloud::Provider().Storage.Save();
}

// ---- the looks of the progression screen

int npsManager::GetRandomSeededInt(int index, int offset) const {
  if (decorationRandomValues.empty()) return 0;
  const auto place = static_cast<size_t>(index * (offset * 5 + 1));
  return decorationRandomValues[place % decorationRandomValues.size()];
}
float npsManager::GetRandomSeededValue(int index, int offset) const {
  return static_cast<float>(GetRandomSeededInt(index, offset)) / 100;
}
const AreaDecoration* npsManager::DecorationOf(Area area) const {
  for (const AreaDecoration& decoration : nodeAreaDecorations)
    if (decoration.area == area) return &decoration;
  return nullptr;
}

}  // namespace game
