#include "game/zoo/InfoViewBabyAnimal.h"

#include "engine/core/Localisation.h"
#include "engine/core/Log.h"
#include "game/airships/ZooAirshipBase.h"
#include "game/animals/Animal.h"
#include "game/core/FormatText.h"
#include "game/progression/npsManager.h"
#include "game/run/WorldManager.h"
#include "game/run/WorldMeta.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/run/kinds/AnimalVariantMeta.h"
#include "game/zoo/BabyAnimal.h"
#include "game/zoo/BreedingManager.h"
#include "game/zoo/ZooAnimal.h"
#include "game/zoo/ZooEnclosureSection.h"
#include "game/zoo/ZooManager.h"

namespace game {

FIELDS(InfoViewBabyAnimal, title, cycleButtons, stats, passiveStatsHeading, passivestats)

void InfoViewBabyAnimal::OnTabPressed() {
  ZooAirshipBase* airship = Airship();
  ZooEnclosureSection* home = SelectedEnclosure();
  if (!home) return;
  const auto& babies = home->babyAnimalList;
  if (babies.empty()) {
    Log::Warning("Couldn't find a baby animal, let's force one out!");
    home->SpawnFirstBredAnimal();
  }
  if (babies.empty()) {
    Log::Error("Still couldn't find a baby animal");
    return;
  }
  Ref<BabyAnimal> chosen = babies.front();
  if (!chosen) {
    Log::Error("No baby animal");
    return;
  }
  if (const Animal* parent = airship->selectedAdultAnimal
                                 ? airship->selectedAdultAnimal->Get<Animal>().get()
                                 : nullptr)
    for (const auto& baby : babies)
      if (baby && baby->animalVariantMeta == parent->animalVariantMeta) {
        chosen = baby;
        break;
      }
  airship->SelectBabyAnimal(chosen.get());
}
void InfoViewBabyAnimal::Cycle(bool forward) {
  if (ZooAirshipBase* airship = Airship()) airship->CycleBabyAnimals(forward);
}

void InfoViewBabyAnimal::UpdateView() {
  const ZooAirshipBase* airship = Airship();
  const BabyAnimal* baby = airship ? airship->selectedBabyAnimal.get() : nullptr;
  if (!baby) {
    Log::Warning("Shouldn't be showing baby animal view without a selected baby animal");
    return;
  }
  const auto& variant = baby->animalVariantMeta;
  const AnimalMeta* kind = variant->baseAnimalMeta().get();
  ShowAction(ZooManager::Instance()->IsCompanionAnimal(baby) ? ActionButtonType::Play
                                                             : ActionButtonType::Companion);
  title->SetText(
      FormatTerm("breedingBabyTitle", {Localisation::Term(variant->LocalizationTermName())}));
  const auto breeding = BreedingManager::Instance();
  const ZooEnclosureSection* home = SelectedEnclosure();
  cycleButtons->SetActive(home && home->babyAnimalList.size() > 1);
  if (infoNumberTamed)
    infoNumberTamed->SetText(FormatTerm(
        "breedingCollectionCount",
        {breeding->GetBabiesCollectedInGenus(kind), breeding->GetPossibleBabiesInGenus(kind)}));
  stats->SetText(GetBabyUpgradeString(baby->upgradeModifiers, false));
  const bool helpsAlways = HasPassiveStats(baby);
  passiveStatsHeading->object()->SetActive(helpsAlways);
  passivestats->object()->SetActive(helpsAlways);
  if (helpsAlways)
    passivestats->SetText(GetBabyUpgradeString(
        dynamic_cast<const AnimalVariantMeta&>(*variant).babyPassiveUpgradeModifiers, true));
}

// With the node progression no run costs energy.
bool InfoViewBabyAnimal::HasPassiveStats(const BabyAnimal* baby) {
  const auto* variant = dynamic_cast<const AnimalVariantMeta*>(baby->animalVariantMeta.get());
  if (!variant || variant->babyPassiveUpgradeModifiers.empty()) return false;
  const auto& only = variant->babyPassiveUpgradeModifiers.front();
  return !npsManager::IsActive() || variant->babyPassiveUpgradeModifiers.size() > 1 || !only ||
         !ToString(only->key).starts_with("babyGlobalSlowerEnergyDrain");
}

std::string InfoViewBabyAnimal::GetBabyUpgradeString(
    const std::vector<std::shared_ptr<UpgradeValueModifier>>& modifiers, bool global) {
  const ZooEnclosureSection* home = SelectedEnclosure();
  if (!home) return "";
  const WorldMeta* world = WorldManager::Instance()->GetWorldMetaByArea(home->areaNameEnum);
  const std::string area = world ? world->areaNameLocalized() : "";
  std::string lines;
  for (const auto& modifier : modifiers) {
    if (!modifier) continue;
    std::string key = ToString(modifier->key);
    if (global) key.erase(std::string("baby").size(), std::string("Global").size());
    if (!lines.empty()) lines += "\n";
    lines += FormatTerm("upgrade" + key, {RoundToInt(modifier->value * 100), area});
  }
  return lines;
}

}  // namespace game
