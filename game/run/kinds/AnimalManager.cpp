#include "game/run/kinds/AnimalManager.h"

#include <algorithm>

#include "engine/core/Localisation.h"
#include "engine/core/Log.h"
#include "game/core/FormatText.h"
#include "game/events/SpecialEventManager.h"
#include "game/offers/TraderManager.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/progression/npsManager.h"
#include "game/run/GM.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/run/kinds/AnimalVariantMeta.h"
#include "game/run/kinds/WorldAnimalMeta.h"
#include "game/zoo/ZooManager.h"

namespace game {

FIELDS(AnimalManager, worldAnimalsMeta, npsWorldAnimalsMeta, standaloneAnimalsMeta)

void AnimalManager::OnCreate() {
  for (const Ref<WorldAnimalMeta>& world : WorldAnimalsMetas())
    if (world)
      for (const Ref<AnimalMeta>& kind : world->animalsMeta) Add(kind.get(), world.get());
  for (const Ref<AnimalMeta>& kind : standaloneAnimalsMeta) Add(kind.get(), nullptr);
}

void AnimalManager::Add(AnimalMeta* kind, WorldAnimalMeta* world) {
  if (!kind) return;
  for (const Ref<AnimalMeta>& known : animals_)
    if (known->genusName == kind->genusName) {
      Log::Error("Duplicate animal '{}' found", ToString(kind->genusName));
      return;
    }
  animals_.emplace_back(kind);
  kind->Initialise(world);
}

const std::vector<Ref<WorldAnimalMeta>>& AnimalManager::WorldAnimalsMetas() const {
  return npsManager::IsActive() ? npsWorldAnimalsMeta : worldAnimalsMeta;
}

AnimalMeta* AnimalManager::GetAnimalMeta(GenusName genus) const {
  for (const Ref<AnimalMeta>& kind : animals_)
    if (kind && kind->genusName == genus) return kind.get();
  Log::Warning("Animal meta for genus {} does not exist", ToString(genus));
  return nullptr;
}

AnimalVariantMeta* AnimalManager::GetAnimalVariant(const std::string& id) const {
  if (id.empty()) {
    Log::Error("Looking for null string");
    return nullptr;
  }
  for (const Ref<AnimalMeta>& kind : animals_)
    if (AnimalVariantMeta* variant = kind ? kind->GetVariant(id) : nullptr) return variant;
  return nullptr;
}

std::vector<AnimalMeta*> AnimalManager::GetAnimalsMeta() const {
  std::vector<AnimalMeta*> list;
  for (const Ref<AnimalMeta>& kind : animals_)
    if (kind) list.push_back(kind.get());
  return list;
}

WorldAnimalMeta* AnimalManager::GetWorldAnimalMeta(Area area) const {
  for (const Ref<WorldAnimalMeta>& world : WorldAnimalsMetas())
    if (world && world->area() == area) return world.get();
  return nullptr;
}

bool AnimalManager::IsStandaloneAnimal(const AnimalMeta* kind) const {
  return kind && std::any_of(standaloneAnimalsMeta.begin(), standaloneAnimalsMeta.end(),
                             [&](const auto& k) { return k.get() == kind; });
}

template <class A>
static ZooAirshipType AirshipOf(const std::vector<Ref<WorldAnimalMeta>>& worlds, const A* animal) {
  for (const Ref<WorldAnimalMeta>& world : worlds)
    if (world && world->ContainsAnimal(animal)) return world->airshipType;
  return ZooAirshipType::REGULAR;
}
ZooAirshipType AnimalManager::GetAnimalAirshipType(const AnimalMeta* kind) const {
  return AirshipOf(WorldAnimalsMetas(), kind);
}
ZooAirshipType AnimalManager::GetAnimalAirshipType(const AnimalVariantMetaBase* variant) const {
  return AirshipOf(WorldAnimalsMetas(), variant);
}
ZooAirshipType AnimalManager::GetAnimalAirshipTypeById(const std::string& id) const {
  const AnimalVariantMetaBase* variant = id.empty() ? nullptr : GetAnimalVariant(id);
  return GetAnimalAirshipType(variant);
}

void AnimalManager::ApplyPassiveBabyUpgrades() {
  for (AnimalMeta* kind : GetAnimalsMeta()) kind->ApplyPassiveBabyUpgrades();
}

void AnimalManager::UpdateAnimalMetaInfo(AnimalMeta* kind) {
  const auto sameGenus = [&](const Ref<AnimalMeta>& k) {
    return k && k->genusName == kind->genusName;
  };
  std::erase_if(animals_, sameGenus);
  const auto known =
      std::find_if(standaloneAnimalsMeta.begin(), standaloneAnimalsMeta.end(), sameGenus);
  if (known == standaloneAnimalsMeta.end())
    standaloneAnimalsMeta.emplace_back(kind);
  else
    *known = kind;
  Add(kind, nullptr);
}

std::string AnimalManager::GetAnimalIdByPurchaseId(const std::string& purchaseId) {
  constexpr std::string_view kPrefix = TraderManager::kProduct;
  std::string id = purchaseId;
  for (size_t at; (at = id.find(kPrefix)) != std::string::npos;) id.erase(at, kPrefix.size());
  return id.substr(0, id.find('_'));
}

bool AnimalManager::IsEpicAnimal(const std::string& id) const {
  for (const Ref<AnimalMeta>& kind : animals_)
    if (kind && kind->genusName == GenusName::epic) return kind->ContainsVariant(id);
  return false;
}

bool AnimalManager::ShouldLoadStandalone(const AnimalMeta* kind) const {
  if (!kind) return false;
  if (kind->genusName != GenusName::reindeer) return true;
  return SpecialEventManager::Instance()->IsChristmas() &&
         GM::Instance()->activeWorldState() == ActiveWorldState::Special_Event;
}

bool AnimalManager::IsAnimalLocked(const std::string& id) const {
  const AnimalVariantMeta* variant = id.empty() ? nullptr : GetAnimalVariant(id);
  return !variant || (!variant->baseAnimalMeta()->hasZooSlot().Value() &&
                      !ZooManager::Instance()->IsAnimalTamed(variant));
}

std::string AnimalManager::GetAnimalUnlockedDesc(const std::string& id) const {
  const AnimalVariantMeta* variant = id.empty() ? nullptr : GetAnimalVariant(id);
  if (!variant) return "";
  const AnimalMeta* kind = variant->baseAnimalMeta().get();
  int missing = 0;  // levels of the airship, or nodes
  if (npsManager::IsActive()) {
    missing = npsManager::Instance()->NodesUntil(kind->genusName);
  } else if (ZooAirshipUpgradeControllerBase* airship =
                 ZooAirshipUpgradeManager::Instance()->GetUpgradeController(
                     ZooAirshipType::REGULAR)) {
    const int level = airship->GetAirshipUpgradeLevel();
    for (int l = level; l < airship->GetAirshipMaxUpgradeLevel(); ++l) {
      const std::vector<GenusName> opened = airship->GetAnimalsUnlockedAtLevel(l);
      if (std::find(opened.begin(), opened.end(), kind->genusName) != opened.end())
        missing = l - level;
    }
  }
  return missing > 0 ? FormatTerm("animalLockedPopupUpgradeZoo", {missing})
                     : FormatTerm("animalLockedPopupCatchAnimal",
                                  {Localisation::Term(kind->LocalizationTermSingular())});
}

}  // namespace game
