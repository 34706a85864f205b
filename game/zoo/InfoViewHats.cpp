#include "game/zoo/InfoViewHats.h"

#include "engine/core/Localisation.h"
#include "game/airships/ZooAirshipBase.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/sound/AudioGlobal.h"
#include "game/customisation/HatAnalyticConstants.h"
#include "game/customisation/HatManager.h"
#include "game/run/kinds/AnimalMeta.h"

namespace game {

FIELDS(InfoViewHats, hatGenusTitle, hatRankText, hatLevelXpText, hatHowText, hatLevelUpBar,
       hatsIcons)

void InfoViewHats::OnTabPressed() {
  ZooAirshipBase* airship = Airship();
  if (!airship) return;
  airship->DeselectAnimals();
  AudioGlobal::SwitchEnclosure();
  KaltoEventManager::Instance()->PostNotify(KaltoEventKey::CUSTOM_HAT_ANALYTIC,
                                            KaltoAny(HatAnalyticConstants::HAT_ZOO_CHECK));
}

void InfoViewHats::UpdateView() {
  AnimalMeta* kind = SelectedKind();
  if (!kind) return;
  ShowRideOfKind();
  const auto hats = HatManager::Instance();
  const size_t level = static_cast<size_t>(hats->GetExperienceLevel(kind)),
               levels = hats->experienceRequiredForLevels.size();
  hatGenusTitle->SetText(HomeOf(kind));
  hatRankText->SetText(hats->GetHatRankString(kind));
  hatLevelXpText->SetText(level >= levels
                              ? Localisation::Term("MaxLevel")
                              : fmt::format("{}/{}xp", hats->GetExperienceInCurrentLevel(kind),
                                            hats->GetExperienceRequiredForCurrentLevel(kind)));
  if (hatHowText) hatHowText->object()->SetActive(level < levels && hats->HasRandomHat());
  hatLevelUpBar->SetValue(level >= levels ? 1 : hats->CurrentLevelPercentageComplete(kind));
  for (size_t i = 0; i < hatsIcons.size(); ++i)
    if (hatsIcons[i])
      hatsIcons[i]->color = i < level ? Color{1, 1, 1, 1} : Color{0.1f, 0.1f, 0.1f, 1};
}

}  // namespace game
