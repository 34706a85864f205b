#include "game/screens/ProgressBars.h"

#include "game/core/FormatText.h"
#include "game/customisation/HatManager.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/run/kinds/WorldAnimalMeta.h"
#include "game/zoo/BreedingManager.h"
#include "game/zoo/ZooManager.h"

namespace game {

void KindsProgress::Add(AnimalMeta* kind) {
  const auto zoo = ZooManager::Instance();
  const auto breeding = BreedingManager::Instance();
  found += zoo->GetGenusAnimalCount(kind->genusName, false, false);
  foundMax += kind->GetVariantCountWithoutDoNotCountUnlessCapturedAnimal(false);
  collected += zoo->GetGenusAnimalCount(kind->genusName, false, true);
  variants += kind->GetVariantCount();
  babies += breeding->GetBabiesCollectedInGenus(kind);
  babiesMax += breeding->GetPossibleBabiesInGenus(kind);
  upgradesMax += static_cast<int>(kind->upgradeModifiers.size());
  hats += kind->hatRewardCount().Value();
  hatsMax += static_cast<int>(HatManager::Instance()->experienceRequiredForLevels.size());
  bosses += zoo->GetBossAnimalCount(kind);
  endangered += zoo->GetGenusEndangeredAnimalCount(kind);
  endangeredBabies += breeding->GetEndangeredBabiesCollectedInGenus(kind);
}

void KindsProgress::Add(const WorldAnimalMeta* world) {
  if (!world) return;
  for (const Ref<AnimalMeta>& kind : world->animalsMeta)
    if (kind) Add(kind.get());
}

void ShowProgress(const Ref<Slider>& bar, const Ref<Text>& text, const char* term, int n, int max) {
  if (bar) bar->SetValue(max > 0 ? static_cast<float>(n) / static_cast<float>(max) : 0);
  if (text) text->SetText(FormatTerm(term, {n, max}));
}

std::string Percent(int n, int max) { return fmt::format("{}%", max > 0 ? n * 100 / max : 0); }

}  // namespace game
