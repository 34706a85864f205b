#include "game/airships/ZooAirshipSpace.h"

#include "engine/core/Log.h"
#include "game/airships/CameraTargetZoo.h"
#include "game/airships/ZooAirshipSpace_EnergyGenerator.h"
#include "game/core/Auto.h"
#include "game/core/Helper2D.h"
#include "game/missions/MissionControllerBase.h"
#include "game/missions/MissionManager.h"
#include "game/progression/ZooAirshipSpaceUI_UpgradeColourController.h"
#include "game/progression/ZooAirshipUpgradeControllerSpace.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/progression/npsManager.h"
#include "game/run/WorldMeta.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/run/kinds/WorldAnimalMeta.h"
#include "game/screens/Hud.h"
#include "game/screens/UIController.h"
#include "game/store/UIOpenShop.h"
#include "game/zoo/AnimalInfoViewer.h"
#include "game/zoo/ZooEnclosureSection.h"
#include "game/zoo/ZooManager.h"

namespace game {

FIELDS(ZooAirshipSpace, energyGenerator, upgradeColourController, shipVisualLevelMaximum)

namespace {
constexpr const char* kGenerator = "ship_back/SHIP_BACK_GRP/zoo_generator";
constexpr float kGeneratorAhead = 45;  // metres by which the sweeping camera is past it
}  // namespace

void ZooAirshipSpace::OnCreate() {
  const Transform* generator = transform()->Find(kGenerator);
  if (!generator) return Log::Error("Not find child : {0}", kGenerator);
  auto* shop = generator->object()->GetOrAdd<UIOpenShop>();
  shop->target = PageTarget::AnimalsEnergy;
  shop->btType = ShopButtonType::SpaceBuilding;
}

void ZooAirshipSpace::OnAirshipLoaded(ZooTransitionReason reason) {
  ZooAirshipBase::OnAirshipLoaded(reason);
  TrackInitialMissions();
  if (const auto& button = UIController::Instance()->mapButton) Helper2D::StopFlash(button.get());
}
void ZooAirshipSpace::PreConstruct() {
  ZooAirshipBase::PreConstruct();
  PreConstruct_ForceEnclosureBuilt();
}
void ZooAirshipSpace::PreConstruct_ForceEnclosureBuilt() {
  for (const WorldMeta* world : GetAssignedWorlds())
    for (const auto& kind : world->worldAnimalMeta()->animalsMeta)
      if (kind && ZooManager::Instance()->GetGenusAnimalCount(kind.get(), false, true) > 0)
        kind->enclosureBuilt().SetValue(true);
}
void ZooAirshipSpace::PostConstruct() {
  ZooAirshipBase::PostConstruct();
  if (upgradeColourController) upgradeColourController->SetUpgradeColours(this);
}
void ZooAirshipSpace::TrackInitialMissions() {
  auto* missions = MissionManager::Instance()->GetActiveMissionController();
  if (missions && missions->airshipOwnerType == ZooAirshipType::SPACE)
    missions->TrackRefreshMissions();
}
int ZooAirshipSpace::ShipVisualLevel(int shipLevel) {
  auto* progress = ZooAirshipUpgradeManager::Instance()->GetUpgradeController(airshipType);
  const int most = progress ? progress->GetAirshipMaxUpgradeLevel() : 0;
  return most ? shipLevel * shipVisualLevelMaximum / most : 0;
}

Routine ZooAirshipSpace::OnAirshipTransitionInCompleteCoroutine() {
  if (transitionReason == ZooTransitionReason::Cruise) co_return;
  co_await StartRoutine(CheckForAnimalCapture());
  co_await StartRoutine(CheckForUpgrades());
  co_await StartRoutine(CheckForSuccessfulBreed());
}
void ZooAirshipSpace::SelectEnclosure(ZooEnclosureSection* enclosure) {
  if (!enclosure) return;
  ZooAirshipBase::SelectEnclosure(enclosure);
  // A card about one animal stays open, and is about one of this home now.
  const auto& panel = UIController::Instance()->zooAnimalInfoPanel;
  if (panel && panel->isShowing && !selectedAdultAnimal && !selectedBabyAnimal &&
      (panel->lastViewShown == InfoViewType::Animal ||
       panel->lastViewShown == InfoViewType::BabyAnimal))
    panel->TabSwitchView(panel->lastViewShown);
  ContinueDecorationGuide();
}

// ---- cruises: the sweep passes the generator too

Routine ZooAirshipSpace::CruiseSequence_EnclosureTicketValues() {
  StartRoutine(RevealEnergy());
  co_await ZooAirshipBase::CruiseSequence_EnclosureTicketValues();
}
Routine ZooAirshipSpace::RevealEnergy() {
  if (!energyGenerator) co_return;
  co_await NextFrame();  // the camera has gone to the bow
  while (CameraTargetZoo::Instance()->transform()->position().z >
         energyGenerator->transform()->position().z - kGeneratorAhead)
    co_await NextFrame();
  energyGenerator->ShowEnergyValue();
}

// ---- upgrades, which come with missions

static Ref<ZooAirshipUpgradeControllerSpace> SpaceUpgrades() {
  if (npsManager::IsActive()) return {};
  return ZooAirshipUpgradeManager::Instance()
      ->GetActiveUpgradeControllerTyped<ZooAirshipUpgradeControllerSpace>();
}
Routine ZooAirshipSpace::CheckForUpgrades() {
  const auto upgrades = SpaceUpgrades();
  if (upgrades && upgrades->IsUpgradeAvailable()) co_await Debug_ForceUpgrade();
}
Routine ZooAirshipSpace::Debug_ForceUpgrade() {
  const auto upgrades = SpaceUpgrades();
  if (!upgrades) co_return;
  co_await upgrades->StartRoutine(upgrades->TriggerUpgrade());
  while (currentState != ZooAirshipState::INTERACTABLE) co_await NextFrame();
}
void ZooAirshipSpace::UpgradeEnclosure(AnimalMeta* kind, bool prepaidUpgrade) {
  if (ZooEnclosureSection* home = kind ? GetEnclosureForAnimalMeta(kind) : nullptr)
    StartRoutine(UpgradeEnclosureCoroutine(home, prepaidUpgrade));
}
Routine ZooAirshipSpace::UpgradeEnclosureCoroutine(Ref<ZooEnclosureSection> animalEnclosure,
                                                   bool prepaidUpgrade) {
  if (!animalEnclosure) co_return;
  selectedEnclosure = animalEnclosure;
  co_await Auto::WaitUnscaledTime(0.5f);
  // What was earned is used up with the upgrade that it pays for, which saves both.
  if (const auto earned = SpaceUpgrades(); earned && prepaidUpgrade)
    earned->CountUpgrade(animalEnclosure->animalMeta()->area());
  co_await StartRoutine(EnclosureUpgradeSequence(prepaidUpgrade));
  if (currentState == ZooAirshipState::UPGRADING) {  // there was nothing to upgrade
    Hud::HideZoo(false);
    currentState = ZooAirshipState::INTERACTABLE;
  }
  selectedEnclosure = {};
  SelectEnclosure(animalEnclosure.get());
}

}  // namespace game
