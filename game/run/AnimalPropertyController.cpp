#include "game/run/AnimalPropertyController.h"

#include <algorithm>
#include <charconv>

#include "engine/core/Log.h"
#include "game/core/ConfigTable.h"
#include "game/progression/npsManager.h"
#include "game/run/AnimalManager.h"
#include "game/run/AnimalMeta.h"
#include "game/run/AnimalVariantMeta.h"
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
  const float value = row ? row->GetPropertyValue(key) : -1;
  if (value == -1) return;
  if (value != 0) return stat.Replace(value);
  const auto genus = Parse<GenusName>(row->originalName());
  const AnimalMeta* kind = genus ? AnimalManager::Instance()->GetAnimalMeta(*genus) : nullptr;
  if (const AnimalUpgradeModifier* own = kind ? kind->GetAnimalUpgradeModifier(key) : nullptr)
    stat.Replace(own->value);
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

}  // namespace game
