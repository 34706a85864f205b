#include "game/airships/ZooAirshipRegular.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"
#include "game/airships/ZooAirShipRegularFenceOpt.h"
#include "game/airships/ZooAirshipCannon.h"
#include "game/airships/ZooAirshipEnclosureSection_Single.h"
#include "game/airships/ZooAirshipWorldSectionGroup.h"
#include "game/core/AutoTuneManager.h"
#include "game/core/KaltoEventManager.h"
#include "game/events/SpecialEventManager.h"
#include "game/events/SpecialEventPersistentContent.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/screens/TutorialController.h"
#include "game/screens/TutorialTextBox.h"
#include "game/screens/UIController.h"
#include "game/store/VipManager.h"
#include "game/zoo/AnimalInfoViewer.h"
#include "game/zoo/BreedingManager.h"
#include "game/zoo/ParkManager.h"
#include "game/zoo/ZooBreedingEnclosure.h"
#include "game/zoo/ZooSpecialEnclosure.h"

namespace game {

FIELDS(ZooAirshipRegular, breedingEnclosurePrefab, epicEnclosure, anniversaryCannonPrefab,
       shipFrontGRPTrans, shipBackGRPTrans, punterBusTrans, shipBackShopTrans)

void ZooAirshipRegular::OnAirshipLoaded(ZooTransitionReason reason) {
  ZooAirshipBase::OnAirshipLoaded(reason);
  CheckIsUseLowQualityFence();
}
void ZooAirshipRegular::Construct_SectionsAndEnclosures() {
  ZooAirshipBase::Construct_SectionsAndEnclosures();
  ConstructBreedingEnclosure();
  RelinkSpecialEnclosure();
  VipManager::Instance()->ConstructVipSectionGroup(this);
  KaltoEventManager::Instance()->PostNotify(KaltoEventKey::ADMIX_ENCLOSURE_CREATE, KaltoAny(this));
}
void ZooAirshipRegular::PostConstruct() {
  ZooAirshipBase::PostConstruct();
  if (epicEnclosure) epicEnclosure->UpdateBuiltStatus();
}
void ZooAirshipRegular::Construct_Cannon() {
  const Ref<ZooAirshipCannon> usual = cannonPrefab;
  if (anniversaryCannonPrefab &&
      SpecialEventManager::Instance()->persistentContent.IsRewardUnlocked(
          SpecialEventPersistentContent::rewardKey_1YrAnniversary))
    cannonPrefab = anniversaryCannonPrefab;
  ZooAirshipBase::Construct_Cannon();
  cannonPrefab = usual;
}
void ZooAirshipRegular::ReconstructCannon() {
  if (cannonInstance) World::Destroy(cannonInstance->object());
  Construct_Cannon();
}
int ZooAirshipRegular::ShipVisualLevel(int shipLevel) {
  const int theme = ParkManager::Instance()->GetAirshipThemeOverride(airshipType);
  return theme < 0 ? shipLevel : LastLevelIn(theme);
}
Routine ZooAirshipRegular::OnAirshipTransitionInCompleteCoroutine() {
  if (transitionReason == ZooTransitionReason::Cruise) co_return;
  co_await StartRoutine(CheckForAnimalCapture());
  co_await StartRoutine(CheckForSuccessfulBreed());
}

// ---- homes of their own

ZooEnclosureSection* ZooAirshipRegular::ConstructEnclosure(AnimalMeta* kind) {
  if (!kind) return nullptr;
  if (kind->genusName == GenusName::epic) return epicEnclosure.get();
  return ZooAirshipBase::ConstructEnclosure(kind);
}
ZooEnclosureSection* ZooAirshipRegular::GetEnclosureForAnimalMeta(AnimalMeta* kind) {
  if (!kind) return nullptr;
  if (kind->genusName == GenusName::epic) return epicEnclosure.get();
  if (kind->genusName == GenusName::vip) return VipManager::Instance()->vipEnclosure();
  return ZooAirshipBase::GetEnclosureForAnimalMeta(kind);
}

ZooEnclosureSection* ZooAirshipRegular::ConstructBreedingEnclosure() {
  if (breedingEnclosure) return breedingEnclosure.get();
  if (!BreedingManager::Instance()->IsBreedingPenUnlocked()) return nullptr;
  if (!breedingEnclosurePrefab) {
    Log::Error("No Breeding Enclosure Prefab");
    return nullptr;
  }
  auto* group = World::Create("BreedingEnclosure", object())->Add<ZooAirshipSectionGroup>();
  group->Initialise(this);
  auto* section = World::Instantiate(enclosureSectionSingle->object(), group->object())
                      ->Get<ZooAirshipEnclosureSection>()
                      .get();
  breedingEnclosure =
      dynamic_cast<ZooBreedingEnclosure*>(section->AddEnclosure(breedingEnclosurePrefab.get()));
  if (!breedingEnclosure) Log::Error("Enclosure is of wrong type");
  group->AddEnclosureSection(section, true);
  // An advertisement keeps the end of the ship.
  auto place = sectionGroups.end();
  if (const auto* last = LastSectionGroup();
      last && last->name().find("AdmixEnclosure") != std::string::npos)
    --place;
  sectionGroups.insert(place, group);
  return breedingEnclosure.get();
}

void ZooAirshipRegular::RelinkSpecialEnclosure() {
  if (epicEnclosure && _firstEnclosure == epicEnclosure && FirstSectionGroup())
    epicEnclosure->LinkNext(FirstSectionGroup()->FirstEnclosure(), true);
}
void ZooAirshipRegular::OnSpecialEnclosureBuilt() {
  if (!epicEnclosure || _firstEnclosure == epicEnclosure) return;
  epicEnclosure->LinkNext(_firstEnclosure.get(), true);
  _firstEnclosure = epicEnclosure;
  if (!_lastEnclosure) _lastEnclosure = epicEnclosure;
}
void ZooAirshipRegular::AddSectionGroup(ZooAirshipSectionGroup* group) {
  if (group) sectionGroups.insert(sectionGroups.begin(), group);
}
void ZooAirshipRegular::AddSectionGroupBack(ZooAirshipSectionGroup* group) {
  if (group) sectionGroups.push_back(group);
}

// ---- growing

void ZooAirshipRegular::OnAirshipUpgraded(int currentLevel) {
  if (currentLevel == BreedingManager::Instance()->unlockShipLevel) npsUnlockBreedingEnclosure();
  if (currentLevel == ParkManager::Instance()->unlockShipLevel) npsUnlockParkEnclosure();
  PostConstruct_AdjustSectionPositions();
  PostConstruct_AdjustSidePositions();
}
void ZooAirshipRegular::npsUnlockBreedingEnclosure() {
  ConstructBreedingEnclosure();
  PostConstruct();
  if (breedingEnclosure) breedingEnclosure->FlashSpawn();
}
void ZooAirshipRegular::npsUnlockParkEnclosure() {
  for (const auto& group : sectionGroups)
    if (auto* world = dynamic_cast<ZooAirshipWorldSectionGroup*>(group.get()))
      world->ConstructParkEnclosure();
  PostConstruct();
}

void ZooAirshipRegular::SelectEnclosure(ZooEnclosureSection* enclosure) {
  if (!enclosure) return;
  ZooAirshipBase::SelectEnclosure(enclosure);
  if (enclosure->genus == GenusName::buffalo)
    if (const auto& box = TutorialController::Instance()->tutorialTextBox)
      box->HideTextBox("SelectBull", "BuildBuffaloEnclosure");
  // The page about the home itself, whatever the player was looking at.
  if (const auto& panel = UIController::Instance()->zooAnimalInfoPanel)
    panel->Show(InfoViewType::Enclosure, selectedEnclosure.get());
  ContinueDecorationGuide();
}

// Weak devices have fences with fewer posts.
void ZooAirshipRegular::CheckIsUseLowQualityFence() {
  if (!AutoTuneManager::Instance()->LowQualityFence()) return;
  SceneObject* holder = Templates::Load("Kalto/Prefabs/fence/fence");
  const auto* plain = holder ? holder->Get<ZooAirShipRegularFenceOpt>().get() : nullptr;
  if (!plain) return;
  for (size_t i = 0; i < std::min(fencePrefabs.size(), plain->fencePrefabs.size()); ++i)
    if (plain->fencePrefabs[i]) fencePrefabs[i] = plain->fencePrefabs[i];
}

}  // namespace game
