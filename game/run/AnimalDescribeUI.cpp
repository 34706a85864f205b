#include "game/run/AnimalDescribeUI.h"

#include "engine/scene/Templates.h"
#include "engine/scene/World.h"
#include "engine/ui/ScrollRect.h"
#include "game/airships/ZooAirshipBase.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/run/AnimalDescribeItemUI.h"
#include "game/run/kinds/AnimalPropertyController.h"
#include "game/screens/UIController.h"
#include "game/zoo/AnimalInfoViewer.h"
#include "game/zoo/ZooEnclosureSection.h"

namespace game {

FIELDS(AnimalDescribeUI, content, scrollRect, scrollForce, scrollDistance)
HANDLERS(AnimalDescribeUI, Open, Hide)

void AnimalDescribeUI::RefreshView(const AnimalVariantMetaBase* variant,
                                   const AnimalPropertyData* row) {
  if (!variant || !row) return;
  CreateAndRefreshItemUI(*variant, *row, true);
  RefreshUpOn();
}

void AnimalDescribeUI::CreateAndRefreshItemUI(const AnimalVariantMetaBase& variant,
                                              const AnimalPropertyData& row, bool last) {
  const std::string folder = "Kalto/Prefabs/UI/Vip/AnimalProperty/";
  for (const PropertyData& property : row.GetPropertyDatas()) {
    const bool ends = last && &property == &row.GetPropertyDatas().back();
    SceneObject* item = World::Instantiate(
        Templates::Load(folder + (ends ? "PropertyDescribeItemInit" : "PropertyDescribeItem")),
        content.get());
    item->Get<AnimalDescribeItemUI>()->RefreshView(variant, row, property);
  }
}

void AnimalDescribeUI::RefreshUpOn() {
  RectTransform* list = content->rect();
  list->SetAnchoredPosition({list->anchoredPosition().x, scrollDistance});
  scrollRect->velocity = {0, scrollForce};
}

void AnimalDescribeUI::Open() { object()->SetActive(true); }
void AnimalDescribeUI::Hide() {
  const ZooAirshipBase* airship = ZooAirshipManager::Instance()->GetAirship();
  const Ref<AnimalInfoViewer>& cards = UIController::Instance()->zooAnimalInfoPanel;
  if (airship && cards) cards->Show(InfoViewType::Animal, airship->selectedEnclosure.get());
  World::Destroy(object());
}

}  // namespace game
