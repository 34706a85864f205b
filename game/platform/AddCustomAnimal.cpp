#include "game/platform/AddCustomAnimal.h"

#include <algorithm>

#include "engine/scene/Templates.h"
#include "game/core/KaltoLocalization.h"
#include "game/core/Table.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/run/kinds/AnimalVariantMeta.h"

namespace game {

static constexpr const char* kCustomAnimals = "Kalto/Config/CustomAnimal";
[[maybe_unused]] static const bool customAnimalsChecked =
    CheckTable<CustomAnimal>(kCustomAnimals, [](const CustomAnimal& row, const ReadContext& line) {
      const SceneObject* kind = Templates::Load("animals/kinds/" + ToString(row.genusName));
      const AnimalVariantMeta* skin =
          kind ? kind->Get<AnimalMeta>()->GetVariant(row.variantId) : nullptr;
      if (skin && skin->upgradeLevelRequired > 0)
        line.Error("an upgrade of its home announces " + row.variantId + " in the other shops too");
    });

void AddCustomAnimal::AddAnimalToSpawner() {
  if (!KaltoLocalization::IsChinaChannel()) return;
  for (const CustomAnimal& row : ReadTable<CustomAnimal>(kCustomAnimals)) HandlingAnimal(row);
}

static void Handle(AnimalMeta& kind, const CustomAnimal& row, bool isHere) {
  auto& variants = kind.animalVariantsMeta;
  const auto isThisOne = [&](const auto& v) { return v && v->id == row.variantId; };
  if (!isHere) {
    std::erase_if(variants, isThisOne);
  } else if (std::none_of(variants.begin(), variants.end(), isThisOne)) {
    const auto made = std::make_shared<AnimalVariantMeta>();
    made->id = row.variantId;
    made->Initialise(&kind);
    variants.push_back(made);
  }
}

void AddCustomAnimal::HandlingAnimal(const CustomAnimal& row) {
  if (row.genusName == GenusName::none || row.variantId.empty() || row.channelCode.empty()) return;
  const bool isHere = row.channelCode == KaltoLocalization::ChannelCode();
  for (AnimalMeta* kind : AnimalManager::Instance()->GetAnimalsMeta())
    if (kind->baseWorldMeta && kind->genusName == row.genusName) Handle(*kind, row, isHere);
}

}  // namespace game
