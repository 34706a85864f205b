#include "game/run/AnimalDescribeItemUI.h"

#include "engine/core/Localisation.h"
#include "engine/ui/Text.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/run/kinds/AnimalPropertyController.h"
#include "game/run/kinds/AnimalVariantMeta.h"

namespace game {

FIELDS(AnimalDescribeItemUI, text_stats)

void AnimalDescribeItemUI::RefreshView(const AnimalVariantMetaBase& variant,
                                       const AnimalPropertyData& row,
                                       const PropertyData& property) {
  const std::string name = Localisation::Term(variant.LocalizationTermName());
  text_stats->SetText(variant.baseAnimalMeta()->GetTextDescribe(
      property.animalType, row.GetValueInUse(property.animalType).value_or(property.value), name,
      name, name, Localisation::Term("area" + ToString(row.originalArea())), row.originalName()));
}

}  // namespace game
