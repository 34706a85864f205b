#include "game/zoo/InfoViewSpecialEnclosure.h"

#include "game/airships/ZooAirshipBase.h"
#include "game/run/kinds/AnimalMeta.h"

namespace game {

FIELDS(InfoViewSpecialEnclosure, title, EpicView, VIPView)

void InfoViewSpecialEnclosure::OnTabPressed() {
  if (ZooAirshipBase* airship = Airship()) airship->DeselectAnimals();
}

void InfoViewSpecialEnclosure::UpdateView() {
  const AnimalMeta* kind = SelectedKind();
  if (!kind) return;
  title->SetText(HomeOf(kind));
  if (EpicView) EpicView->SetActive(kind->genusName == GenusName::epic);
  if (VIPView) VIPView->SetActive(kind->genusName == GenusName::vip);
  ShowRideOfKind();
}

}  // namespace game
