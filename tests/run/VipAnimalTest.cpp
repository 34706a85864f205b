#include "engine/scene/Templates.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/animals/Animal.h"
#include "game/core/GamePrefabsLoader.h"
#include "game/run/AnimalDescribeItemUI.h"
#include "game/run/AnimalDescribeUI.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalVariantMeta.h"
#include "game/screens/UIController.h"
#include "game/zoo/ZooAnimal.h"
#include "tests/run/TheGame.h"

namespace game {
namespace {

TEST_F(TheGame, TellsInTheZooWhatAVipAnimalCanDo) {
  ASSERT_TRUE(Within(5, InZoo));
  AnimalVariantMeta* variant = AnimalManager::Instance()->GetAnimalVariant("craneVIP0");
  SceneObject* crane = World::Instantiate(Templates::Load(variant->bundleAnimalPrefabPath()));
  crane->SetActive(false);  // no run goes on
  crane->Get<Animal>()->animalVariantMeta = variant;
  ZooAirshipManager::Instance()->GetAirship()->selectedAdultAnimal = crane->GetOrAdd<ZooAnimal>();

  SceneObject* hud = UIController::Instance()->uiAnim->object();
  SceneObject* button = GamePrefabsLoader::LoadUiPrefabs(
      "Vip/AnimalProperty/PropertyDescribeButton", hud->transform());
  EXPECT_FALSE(button->activeInHierarchy());
  button->SetActive(true);
  for (int time = 1; time <= 2; ++time) {
    button->Get<Button>()->Click();
    Frames(2);
    std::vector<AnimalDescribeUI*> panels = World::FindAll<AnimalDescribeUI>();
    ASSERT_EQ(panels.size(), 1) << time;
    std::string told;
    for (const AnimalDescribeItemUI* row :
         panels[0]->object()->GetAllInChildren<AnimalDescribeItemUI>())
      told += row->object()->GetInChildren<Text>()->text + "\n";
    EXPECT_NE(told.find("40%"), std::string::npos) << told;   // its own gift
    EXPECT_NE(told.find(" 12 "), std::string::npos) << told;  // as any crane pays
    panels[0]->object()->Find("Card/Close")->Get<Button>()->Click();
    Frames(2);
    EXPECT_FALSE(World::FindFirst<AnimalDescribeUI>(true));
  }
}

}  // namespace
}  // namespace game
