#include "game/zoo/InfoViewAnimal.h"

#include "engine/core/Localisation.h"
#include "engine/core/Log.h"
#include "game/airships/ZooAirshipBase.h"
#include "game/animals/Animal.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/KaltoLocalization.h"
#include "game/platform/KaltoNxoUtils.h"
#include "game/run/AnimalCaptureCache.h"
#include "game/run/AnimalCaptureController.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/run/kinds/AnimalVariantMetaBase.h"
#include "game/screens/GoodsPicture.h"
#include "game/store/VipManager.h"
#include "game/zoo/BabyAnimal.h"
#include "game/zoo/ZooAnimal.h"
#include "game/zoo/ZooEnclosureSection.h"
#include "game/zoo/ZooManager.h"

namespace game {

FIELDS(InfoViewAnimal, crossPromoButton, title, cycleButtons, polaroid, likeness, defaultPolaroid,
       selfieInstructionText, animalNameText, animalDescText, animalRarityText)
HANDLERS(InfoViewAnimal, OpenLink)

void InfoViewAnimal::OnTabPressed() {
  ZooAirshipBase* airship = Airship();
  ZooEnclosureSection* home = SelectedEnclosure();
  if (!home) return;
  if (home->animalList.empty()) home->SpawnFirstAnimal();  // the ship has only just come
  if (home->animalList.empty()) return;
  Ref<Animal> chosen = home->animalList.front();
  if (const auto& baby = airship->selectedBabyAnimal)
    for (const auto& animal : home->animalList)
      if (animal && animal->animalVariantMeta == baby->animalVariantMeta) {
        chosen = animal;  // its parent
        break;
      }
  if (chosen) airship->SelectAdultAnimal(chosen->Get<ZooAnimal>());
}
void InfoViewAnimal::Cycle(bool forward) {
  if (ZooAirshipBase* airship = Airship()) airship->CycleAnimals(forward);
}

void InfoViewAnimal::UpdateView() {
  const ZooAirshipBase* airship = Airship();
  if (!airship || !airship->selectedAdultAnimal) {
    Log::Warning("Shouldn't be showing animal view without a selected animal");
    return;
  }
  Animal* animal = airship->selectedAdultAnimal->Get<Animal>();
  if (!animal || !animal->animalVariantMeta) {
    Log::Warning("Selected zoo animal doesn't have animal component");
    return;
  }
  const auto zoo = ZooManager::Instance();
  AnimalVariantMetaBase* variant = animal->animalVariantMeta.get();
  const std::string& id = variant->id;
  cycleButtons->SetActive(zoo->GetAnimalsTamedInGenusCount(variant->genusName()) > 1);
  ShowAction(zoo->IsAnimalStartingAnimal(animal) && zoo->startingAnimalIsRandom == 0
                 ? ActionButtonType::Play
                 : ActionButtonType::Ride);

  const bool isGuest = IsAnimalCrossPromo(animal);
  crossPromoButton->object()->SetActive(isGuest);
  animalDescText->align = isGuest ? TextAlign::UpperCenter : TextAlign::MiddleCenter;

  std::string name = Localisation::Term(variant->LocalizationTermName());
  std::string description = Localisation::Term(id + "FlavourText");
  if (name.empty()) name = KaltoLocalization::GetStringWithKey(id + "_Title");
  if (description.empty()) description = KaltoLocalization::GetStringWithKey(id + "_Desc");
  title->SetText(name);
  animalNameText->SetText(zoo->GetAnimalName(id));
  animalDescText->SetText(description);
  AnimalCaptureController::SetAnimalRarityText(variant->animalVariantRarity,
                                               animalRarityText.get());

  shownId_ = id;
  polaroid->sprite = defaultPolaroid;
  selfieInstructionText->object()->SetActive(true);
  likeness->object()->SetActive(true);
  likeness->ShowAnimal(id);
  const Ref<InfoViewAnimal> self = this;
  AnimalCaptureCache::RefreshAnimalCaptureImage(variant, [self](AnimalVariantMetaBase* taken) {
    if (self) self->PolaroidAsyncRefresh(taken);
  });
  UpdateAnimalCount(variant->baseAnimalMeta().get());
  KaltoEventManager::Instance()->PostNotify(KaltoEventKey::REFRESH_EPIC_ANIMAL_INFO_UI,
                                            KaltoAny(animal));
  VipManager::Instance()->animalPropertyController.UpdatePropertyDescribeButton(animal);
}

// A guest from another game, with the way there.
bool InfoViewAnimal::IsAnimalCrossPromo(const Animal* animal) {
  if (animal->isCrossPromoGP) currentCrossPromoLink = animal->linkGP;
  return animal->isCrossPromoGP;
}

void InfoViewAnimal::OpenLink() { KaltoNxoUtils::openWebPage(currentCrossPromoLink); }

void InfoViewAnimal::PolaroidAsyncRefresh(const AnimalVariantMetaBase* variant) {
  if (!variant || variant->id != shownId_) return;  // the player has gone on to another one
  const SpriteRef photo = AnimalCaptureCache::Instance()->GetSpriteByKey(variant);
  selfieInstructionText->object()->SetActive(!photo);
  likeness->object()->SetActive(!photo);
  if (photo) polaroid->sprite = photo;
}

}  // namespace game
