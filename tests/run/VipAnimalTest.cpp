#include "engine/scene/Templates.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/animals/Animal.h"
#include "game/core/GamePrefabsLoader.h"
#include "game/core/economy/CoinEffectsManager.h"
#include "game/core/economy/EnergyManager.h"
#include "game/run/AnimalDescribeItemUI.h"
#include "game/run/AnimalDescribeUI.h"
#include "game/run/WorldManager.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/run/kinds/AnimalPropertyController.h"
#include "game/run/kinds/AnimalVariantMeta.h"
#include "game/screens/UIController.h"
#include "game/store/VipManager.h"
#include "game/zoo/ZooAnimal.h"
#include "game/zoo/ZooManager.h"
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
    const int coins = CoinEffectsManager::PayoutOfTrick(12);  // as any crane pays
    EXPECT_NE(told.find(" " + std::to_string(coins) + " "), std::string::npos) << told;
    panels[0]->object()->Find("Card/Close")->Get<Button>()->Click();
    Frames(2);
    EXPECT_FALSE(World::FindFirst<AnimalDescribeUI>(true));
  }
}

TEST_F(TheGame, RunsCostAsMuchLessEnergyAsAVipAnimalPromises) {
  ASSERT_TRUE(Within(5, InZoo));
  const auto energy = EnergyManager::Instance();
  AnimalVariantMeta* griffin = AnimalManager::Instance()->GetAnimalVariant("griffinVIP0");
  AnimalMeta* home = AnimalManager::Instance()->GetAnimalMeta(GenusName::griffin);
  const auto worlds = WorldManager::Instance();
  for (CloudInt* selected : {&worlds->SelectedWorldRegular(), &worlds->SelectedWorldSpace()})
    *selected = static_cast<int>(Area::olympus);
  gm->TransitionZooToGame();
  ASSERT_TRUE(Within(15, Riding));
  ZooAirshipManager::Instance()->lastAirshipLoaded = ZooAirshipType::SPACE;
  energy->energyDrainRate = 1e6f;
  const auto cost = [&] {
    energy->Energy().SetValue(1000000);
    energy->OnGameTransition();
    Frames(6);
    energy->OnGameEnd();
    return static_cast<float>(1000000 - energy->Energy().Value());
  };
  const float usual = cost();
  ASSERT_GT(usual, 50000);
  ZooManager::Instance()->AddMissingAnimal(griffin);
  const float promised = VipManager::Instance()
                             ->animalPropertyController.GetAnimalPropertyData(griffin->id)
                             ->GetPropertyValue(UpgradeKeys::slowerEnergyDrain);
  const float before = cost();
  EXPECT_LE(before / usual, 1 - promised);
  home->animalUpgrades.ApplyModifier(std::make_shared<UpgradeValueModifier>(
      UpgradeValueModifier{UpgradeKeys::slowerEnergyDrain, promised - 0.01f}));
  EXPECT_EQ(cost(), before) << "the greater of the two counts";
}

}  // namespace
}  // namespace game
