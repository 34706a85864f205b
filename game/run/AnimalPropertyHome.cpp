#include "game/run/AnimalPropertyHome.h"

#include "game/ads_analytics/Report.h"
#include "game/animals/Animal.h"
#include "game/run/AnimalDescribeUI.h"
#include "game/run/kinds/AnimalVariantMetaBase.h"
#include "game/screens/UIController.h"
#include "game/store/VipManager.h"
#include "game/zoo/AnimalInfoViewer.h"

namespace game {

FIELDS(AnimalPropertyHome)
HANDLERS(AnimalPropertyHome, OpenPropertyDescribeUI)

void AnimalPropertyHome::OpenPropertyDescribeUI() {
  if (const auto& cards = UIController::Instance()->zooAnimalInfoPanel) cards->Hide();
  AnimalPropertyController& properties = VipManager::Instance()->animalPropertyController;
  const Animal* animal = properties.GetSelectAnimal();
  AnimalDescribeUI* panel = properties.animailDescribeUI();
  if (!animal || !panel) return;
  panel->RefreshView(animal->animalVariantMeta.get(), properties.GetSelectVipAnimalData());
  Report("vipSkillShown", animal->animalVariantMeta->id);
}

}  // namespace game
