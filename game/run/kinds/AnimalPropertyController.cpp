#include "game/run/kinds/AnimalPropertyController.h"

#include <algorithm>
#include <charconv>

#include "engine/core/Log.h"
#include "game/airships/ZooAirshipBase.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/animals/Animal.h"
#include "game/core/ConfigTable.h"
#include "game/core/GamePrefabsLoader.h"
#include "game/progression/npsManager.h"
#include "game/run/AnimalDescribeUI.h"
#include "game/run/AnimalPropertyDescribeUI.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/run/kinds/AnimalVariantMeta.h"
#include "game/screens/UIController.h"
#include "game/zoo/AnimalInfoViewer.h"
#include "game/zoo/InfoViewBase.h"
#include "game/zoo/ZooAnimal.h"
#include "game/zoo/ZooManager.h"

namespace game {

AnimalPropertyData::AnimalPropertyData(std::vector<std::string> cells) {
  cells.resize(5);
  animalName_ = cells[0];
  if (!cells[1].empty())
    for (const std::string& key : Split(cells[1], '|')) propertyDatas_.push_back({key, {}, 0});
  const std::vector<std::string> items = Split(cells[2], '|');
  for (size_t i = 0; i < std::min(items.size(), propertyDatas_.size()); ++i) {
    const std::vector<std::string> item = Split(items[i], '_');
    const auto key = Parse<UpgradeKeys>(item[0]);
    if (!key) Log::Error("AnimalPropertyData: {} has no stat \"{}\"", animalName_, item[0]);
    propertyDatas_[i].animalType = key.value_or(UpgradeKeys::direction);
    if (item.size() > 1)
      std::from_chars(item[1].data(), item[1].data() + item[1].size(), propertyDatas_[i].value);
  }
  originalName_ = cells[3];
  originalArea_ = Parse<Area>(cells[4]).value_or(Area::None);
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
  for (ConfigTable::Row& row :
       ConfigTable::Read(npsManager::IsActive() ? "Kalto/Config/AnimalPropertyDataNPS"
                                                : "Kalto/Config/AnimalPropertyData"))
    animalPropertyDatas_.emplace_back(std::move(row));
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

template <class Panel>
static Panel* MadeOnce(Ref<Panel>& panel, const char* name) {
  if (!panel)
    if (SceneObject* made = GamePrefabsLoader::LoadUiPrefabs(
            kPanels + name, UIController::Instance()->uiAnim->transform()))
      panel = made->Get<Panel>();
  return panel.get();
}
AnimalDescribeUI* AnimalPropertyController::animailDescribeUI() {
  return MadeOnce(animailDescribeUI_, "AnimalDescribeUI");
}
AnimalPropertyDescribeUI* AnimalPropertyController::animalPropertyDescribeUI() {
  return MadeOnce(animalPropertyDescribeUI_, "AnimalPropertyDescribeUI");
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
