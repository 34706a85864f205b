#include "game/live_events/AOTDManagerUI.h"

#include "engine/core/Localisation.h"
#include "game/ads_analytics/Report.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/core/Auto.h"
#include "game/core/FormatText.h"
#include "game/live_events/AOTDManager.h"
#include "game/live_events/DailyEventManager.h"
#include "game/live_events/SpecialBossManager.h"
#include "game/missions/BossMissionManager.h"
#include "game/run/GM.h"
#include "game/run/WorldManager.h"
#include "game/run/WorldMeta.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/run/kinds/AnimalVariantMeta.h"
#include "game/screens/GoodsPicture.h"
#include "game/screens/Hud.h"
#include "game/screens/UIController.h"
#include "game/zoo/BreedingManager.h"
#include "game/zoo/ZooManager.h"

namespace game {

FIELDS(AOTDManagerUI, panel, picture, animalTitle, newOfferTimer, breedingIndicatorVisual,
       interactionBtnGoGet, interactionBtnCantGetYet, cantGetYetText, interactionBtnGoGetBreed,
       interactionBtnBreedingInProgress, interactionBtnAlreadyGot)
HANDLERS(AOTDManagerUI, UIResponse_TransitionToAOTDWorld)

void AOTDManagerUI::ShowButton(const Ref<SceneObject>& button) {
  for (const auto& one : {interactionBtnGoGet, interactionBtnCantGetYet, interactionBtnGoGetBreed,
                          interactionBtnBreedingInProgress, interactionBtnAlreadyGot})
    one->SetActive(one == button);
}

// In space animals come with missions, else with stops on the map.
static std::string WhatIsMissing(const AnimalVariantMeta& animal) {
  const auto animals = AnimalManager::Instance();
  if (animals->GetAnimalAirshipType(&animal) != ZooAirshipType::SPACE)
    return animals->GetAnimalUnlockedDesc(animal.id);
  return FormatTerm("aotdCantGetYet", {Localisation::Term("area" + ToString(animal.area()))});
}

void AOTDManagerUI::Show() {
  if (!panel) return;
  const auto today = AOTDManager::Instance();
  AnimalVariantMeta* animal = today->ActiveAnimal();
  panel->SetActive(animal && !animal->IsCantBeBreed());
  if (!panel->activeSelf()) return;
  CallEvery("time", 0, 1, [this] {
    newOfferTimer->SetText(DailyEventManager::Instance()->GetTimeRemainingAsString());
  });

  const bool isOwned = ZooManager::Instance()->HasAnimal(animal);
  const bool isHidden = !today->AOTDIsCompleted() && !isOwned;
  const bool needsBaby = !today->AOTDIsCompleted() && isOwned && !animal->hasBeenBred();
  picture->ShowAnimal(animal->id);
  picture->ShowSilhouette(isHidden);
  animalTitle->SetText(isHidden ? "???" : Localisation::Term(animal->LocalizationTermName()));
  breedingIndicatorVisual->SetActive(needsBaby);
  cantGetYetText->SetText(WhatIsMissing(*animal));
  if (isHidden)
    ShowButton(animal->baseAnimalMeta()->HasZooSlotVerified(false) ? interactionBtnGoGet
                                                                   : interactionBtnCantGetYet);
  else if (needsBaby)
    ShowButton(BreedingManager::Instance()->breedingData.IsActiveBreedVariant(animal)
                   ? interactionBtnBreedingInProgress
                   : interactionBtnGoGetBreed);
  else
    ShowButton(interactionBtnAlreadyGot);
}
void AOTDManagerUI::Hide() {
  CancelCall("time");
  if (panel) panel->SetActive(false);
}

void AOTDManagerUI::UIResponse_TransitionToAOTDWorld() {
  const AnimalVariantMeta* animal = AOTDManager::Instance()->ActiveAnimal();
  if (!animal) return;
  if (GM::Instance()->activeWorldState() == ActiveWorldState::Special_Boss) {
    BossMissionManager::Instance()->DeactivateBossMission();
    SpecialBossManager::Instance()->DeactivateSpecialBossMission();
  }
  Report("animalOfTheDayWanted", animal->id);
  StartRoutine(TransitionToAOTDWorld());
}
Routine AOTDManagerUI::TransitionToAOTDWorld() {
  const AnimalVariantMeta* animal = AOTDManager::Instance()->ActiveAnimal();
  const Ref<WorldMeta> world(WorldManager::Instance()->GetWorldMetaByArea(animal->area()));
  if (!world) co_return;
  const ZooAirshipType home = AnimalManager::Instance()->GetAnimalAirshipType(animal);
  UIController::Instance()->HideTrader();
  const auto gm = GM::Instance();
  if (home != ZooAirshipManager::Instance()->lastAirshipLoaded) {
    const Hud::ZooHidden hidden;  // there is nothing to press there before the ride
    co_await gm->StartRoutine(gm->ZooToZooCoroutine(home, ZooTransitionReason::None, {}));
    co_await Auto::Wait(0.08f);
  }
  if (!ZooAirshipManager::Instance()->GetAirship()) co_return;
  Report("leftForAnimalOfTheDay");
  WorldManager::Instance()->SetSelectedWorld(home, world.get());
  gm->TransitionZooToGame();
}

}  // namespace game
