#include "game/progression/ZooAirshipSpaceUI_UpgradeBarEnclosures.h"

#include "engine/core/Localisation.h"
#include "game/core/FormatText.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/run/kinds/AnimalVariantMeta.h"
#include "game/screens/GoodsPicture.h"
#include "game/zoo/ZooManager.h"

namespace game {

FIELDS(ZooAirshipSpaceUI_UpgradeBarEnclosures, levelButtonDesc, picture)

AnimalMeta* ZooAirshipSpaceUI_UpgradeBarEnclosures::AnimalToUpgrade() const {
  return _animalToUpgrade.get();
}

void ZooAirshipSpaceUI_UpgradeBarEnclosures::SetupUpgrades(ZooAirshipSpaceUI_UpgradePanel* panel,
                                                           AnimalMeta* animal) {
  SetupUpgrades(panel);
  _animalToUpgrade = animal;
  if (!animal) return;
  const int level = ZooManager::Instance()->GetGenusUpgradeLevel(animal->genusName);
  if (barTitle) barTitle->text = Localisation::Term(animal->LocalizationTermName());
  if (upgradeDesc) upgradeDesc->text = animal->GetLocalisedUpgradeString(level);
  if (levelButtonDesc) levelButtonDesc->text = FormatTerm("spaceUpgradeLevel", {level + 1});
  if (picture && animal->GetVariantCount() > 0) picture->ShowAnimal(animal->GetVariants()[0]->id);
}

}  // namespace game
