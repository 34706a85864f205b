#include "game/run/AnimalPropertyDescribeUI.h"

#include "engine/scene/World.h"
#include "game/ads_analytics/Report.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalPropertyController.h"
#include "game/run/kinds/AnimalVariantMeta.h"

namespace game {

FIELDS(AnimalPropertyDescribeUI)

void AnimalPropertyDescribeUI::RefreshView(const AnimalPropertyController& properties,
                                           const std::vector<std::string>& ids) {
  for (const std::string& id : ids) {
    const AnimalVariantMeta* variant = AnimalManager::Instance()->GetAnimalVariant(id);
    const AnimalPropertyData* row = properties.GetAnimalPropertyData(id);
    if (variant && row) CreateAndRefreshItemUI(*variant, *row, id == ids.back());
    Report("vipSkillShown", id);
  }
  RefreshUpOn();
}

void AnimalPropertyDescribeUI::Hide() { World::Destroy(object()); }

}  // namespace game
