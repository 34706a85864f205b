#include "game/zoo/InfoViewBase.h"

#include <algorithm>

#include "engine/core/Localisation.h"
#include "engine/core/Log.h"
#include "game/airships/ZooAirshipBase.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/core/FormatText.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/screens/UIController.h"
#include "game/store/SubscribeManager.h"
#include "game/zoo/AnimalInfoViewer.h"
#include "game/zoo/ZooEnclosureSection.h"
#include "game/zoo/ZooManager.h"

namespace game {

FIELDS(InfoViewBase, viewType, tabRoot, tabUnselected, tabSelected, infoNumberTamed,
       infoCruiseValue)
HANDLERS(InfoViewBase, UIResponse_CycleLeft, UIResponse_CycleRight)

void InfoViewBase::Show() {
  UpdateCruiseValue();
  if (isShowing) return UpdateView();
  if (!SetShowing(true)) return;
  UpdateView();
  OnShow();
}
void InfoViewBase::Hide() {
  if (isShowing) SetShowing(false);
}
bool InfoViewBase::SetShowing(bool shown) {
  if (!tabUnselected || !tabSelected) {
    Log::Error("View Tabs need to be assigned");
    return false;
  }
  isShowing = shown;
  object()->SetActive(shown);
  tabUnselected->SetActive(!shown);
  tabSelected->SetActive(shown);
  return true;
}
void InfoViewBase::ToggleTab(bool available) {
  if (!tabRoot) {
    Log::Error("View Tab Root need to be assigned");
    return;
  }
  isAvailable = available;
  tabRoot->SetActive(available);
}

// The panel updates its views when another enclosure is selected.
void InfoViewBase::Cycle(bool forward) {
  if (ZooAirshipBase* airship = Airship()) airship->CycleEnclosures(forward);
}

// ---- the header: how many of the kind are tamed, and what they add to a ticket

void InfoViewBase::UpdateCruiseValue() {
  if (const AnimalMeta* kind = SelectedKind())
    WriteHeader(kind, ZooManager::Instance()->GetAnimalsTamedInGenusCount(kind->genusName) > 0);
}
void InfoViewBase::UpdateAnimalCount(AnimalMeta* kind) {
  if (kind) WriteHeader(kind, kind->enclosureBuilt().Value());
}
void InfoViewBase::WriteHeader(const AnimalMeta* kind, bool earns) {
  if (!infoNumberTamed || !infoCruiseValue) return;
  const auto zoo = ZooManager::Instance();
  const int value =
      zoo->GetGenusValue(kind->genusName, SubscribeFunctionSwitch::IsIgoreRadioInUI());
  // Animals that a subscription lends come on top of those that everybody can have.
  const int count = zoo->GetGenusAnimalCount(kind, false, true);
  const std::string tamed = fmt::format(
      "{}/{}", count, std::max(count, zoo->GetGenusAnimalMax(kind->genusName, true, true)));
  infoNumberTamed->SetText(
      earns ? FormatTerm("kindTamed", {tamed, Localisation::Term(kind->LocalizationTermPlural())})
            : tamed + " " + Localisation::Term("tamed"));
  infoCruiseValue->SetText(earns ? fmt::format("+{}", value)
                                 : fmt::format("<color=#f00000ff>{}</color>", value));
}

// ---- for the views

ZooAirshipBase* InfoViewBase::Airship() { return ZooAirshipManager::Instance()->GetAirship(); }
ZooEnclosureSection* InfoViewBase::SelectedEnclosure() {
  const ZooAirshipBase* airship = Airship();
  return airship ? airship->selectedEnclosure.get() : nullptr;
}
AnimalMeta* InfoViewBase::SelectedKind() {
  const ZooEnclosureSection* home = SelectedEnclosure();
  return home ? home->animalMeta() : nullptr;
}

void InfoViewBase::ShowAction(ActionButtonType type) {
  if (const auto& panel = UIController::Instance()->zooAnimalInfoPanel)
    panel->SwitchActionButton(type);
}
void InfoViewBase::ShowRideOfKind() {
  const auto zoo = ZooManager::Instance();
  const ZooEnclosureSection* home = SelectedEnclosure();
  if (!home) return;
  ShowAction(!zoo->IsEnclosureStartingEnclosure(home) &&
                     zoo->GetAnimalsTamedInGenusCount(home->genus) > 0
                 ? ActionButtonType::Ride
                 : ActionButtonType::Play);
}
std::string InfoViewBase::HomeOf(const AnimalMeta* kind) {
  if (ZooManager::Instance()->GetAnimalsTamedInGenusCount(kind->genusName) <= 0) return "???";
  return FormatTerm("habitatAnimal", {Localisation::Term(kind->LocalizationTermName())});
}

}  // namespace game
