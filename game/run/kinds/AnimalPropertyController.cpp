#include "game/run/kinds/AnimalPropertyController.h"

#include <algorithm>

#include "game/airships/ZooAirshipBase.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/animals/Animal.h"
#include "game/core/GamePrefabsLoader.h"
#include "game/core/Table.h"
#include "game/progression/npsManager.h"
#include "game/run/AnimalDescribeUI.h"
#include "game/run/AnimalPropertyDescribeUI.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/run/kinds/AnimalVariantMeta.h"
#include "game/screens/Hud.h"
#include "game/screens/UIController.h"
#include "game/zoo/AnimalInfoViewer.h"
#include "game/zoo/InfoViewBase.h"
#include "game/zoo/ZooAnimal.h"
#include "game/zoo/ZooManager.h"

namespace game {

constexpr const char* kPropertyTable = "Kalto/Config/AnimalPropertyData";
constexpr const char* kNodePropertyTable = "Kalto/Config/AnimalPropertyDataNPS";

static void CheckPropertyRow(const AnimalPropertyRow& row, const ReadContext& line) {
  if (row.stats.size() != row.sentences.size())
    line.Error("stats: needs one for each of the sentences");
  if (!Parse<GenusName>(row.standsFor))
    line.Error("standsFor: there is no kind \"" + row.standsFor + "\"");
}
[[maybe_unused]] static const bool propertyTablesChecked =
    CheckTable<AnimalPropertyRow>(kPropertyTable, CheckPropertyRow) &&
    CheckTable<AnimalPropertyRow>(kNodePropertyTable, CheckPropertyRow);

AnimalPropertyData::AnimalPropertyData(const AnimalPropertyRow& row)
    : animalName_(row.animal), originalName_(row.standsFor), originalArea_(row.world) {
  for (size_t i = 0; i < row.sentences.size(); ++i) {
    const AnimalPropertyStat stat = i < row.stats.size() ? row.stats[i] : AnimalPropertyStat{};
    propertyDatas_.push_back({row.sentences[i], stat.key, stat.value});
  }
}

float AnimalPropertyData::GetPropertyValue(UpgradeKeys key) const {
  for (const PropertyData& p : propertyDatas_)
    if (p.animalType == key) return p.value;
  return -1;
}
std::optional<float> AnimalPropertyData::GetValueInUse(UpgradeKeys key) const {
  const float value = GetPropertyValue(key);
  if (value == -1) return {};
  if (value != 0) return value;
  const auto genus = Parse<GenusName>(originalName_);
  const AnimalMeta* kind = genus ? AnimalManager::Instance()->GetAnimalMeta(*genus) : nullptr;
  const AnimalUpgradeModifier* own = kind ? kind->GetAnimalUpgradeModifier(key) : nullptr;
  return own ? std::optional(own->value) : std::nullopt;
}
bool AnimalPropertyData::IsContainKey(UpgradeKeys key) const {
  return std::any_of(propertyDatas_.begin(), propertyDatas_.end(),
                     [&](const PropertyData& p) { return p.animalType == key; });
}

void AnimalPropertyController::Init() {
  animalPropertyDatas_.clear();
  for (const AnimalPropertyRow& row :
       ReadTable<AnimalPropertyRow>(npsManager::IsActive() ? kNodePropertyTable : kPropertyTable))
    animalPropertyDatas_.emplace_back(row);
}

const AnimalPropertyData* AnimalPropertyController::GetAnimalPropertyData(
    const std::string& id) const {
  for (const AnimalPropertyData& row : animalPropertyDatas_)
    if (row.animalName() == id) return &row;
  return nullptr;
}

void AnimalPropertyController::SetPropertyValue(const std::string& id, UpgradeKeys key,
                                                UpgradeValue& stat) const {
  const AnimalPropertyData* row = GetAnimalPropertyData(id);
  if (const auto value = row ? row->GetValueInUse(key) : std::nullopt) stat.Replace(*value);
}

void AnimalPropertyController::SetExpendEnergy(const AnimalMeta* kind, UpgradeKeys key,
                                               UpgradeValue& stat) const {
  const Area area = kind->area();
  const auto row =
      std::find_if(animalPropertyDatas_.begin(), animalPropertyDatas_.end(),
                   [&](const AnimalPropertyData& r) { return r.originalArea() == area; });
  if (row == animalPropertyDatas_.end()) return;
  for (const AnimalVariantMeta* owned :
       ZooManager::Instance()->GetGenusUnlockedVariantsMeta(GenusName::vip))
    if (owned->id == row->animalName())
      return stat.Replace(std::max(stat.Value(), row->GetPropertyValue(key)));
}

bool AnimalPropertyController::GetCoinsFromGoingMaxSpeed(const std::string& id, UpgradeKeys key,
                                                         bool initBool) const {
  const AnimalPropertyData* row = initBool ? nullptr : GetAnimalPropertyData(id);
  return initBool || (row && row->IsContainKey(key));
}

// ---- in the zoo

static const std::string kPanels = "Vip/AnimalProperty/";

Animal* AnimalPropertyController::GetSelectAnimal() const {
  const ZooAirshipBase* airship = ZooAirshipManager::Instance()->GetAirship();
  if (!airship || !airship->selectedAdultAnimal) return nullptr;
  return airship->selectedAdultAnimal->object()->Get<Animal>();
}

const AnimalPropertyData* AnimalPropertyController::GetSelectVipAnimalData() const {
  const Animal* animal = GetSelectAnimal();
  return animal ? GetAnimalPropertyData(animal->animalVariantMeta->id) : nullptr;
}

void AnimalPropertyController::UpdatePropertyDescribeButton(const Animal* shown) {
  if (SceneObject* button = propertyDescribeButton())
    button->SetActive(shown && shown->animalVariantMeta->genusName() == GenusName::vip);
}

AnimalDescribeUI* AnimalPropertyController::animailDescribeUI() {
  return Hud::Panel(animailDescribeUI_, kPanels + "AnimalDescribeUI");
}
AnimalPropertyDescribeUI* AnimalPropertyController::animalPropertyDescribeUI() {
  return Hud::Panel(animalPropertyDescribeUI_, kPanels + "AnimalPropertyDescribeUI");
}

SceneObject* AnimalPropertyController::propertyDescribeButton() {
  if (propertyDescribeButton_) return propertyDescribeButton_.get();
  const Ref<AnimalInfoViewer>& cards = UIController::Instance()->zooAnimalInfoPanel;
  const InfoViewBase* card = cards ? cards->GetInfoView(InfoViewType::Animal) : nullptr;
  if (!card) return nullptr;
  propertyDescribeButton_ =
      GamePrefabsLoader::LoadUiPrefabs(kPanels + "PropertyDescribeButton", card->transform());
  return propertyDescribeButton_.get();  // its template is hidden
}

}  // namespace game
