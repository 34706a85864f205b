#include "game/airships/DecorationWholeData.h"

#include <algorithm>

#include "engine/core/Log.h"

namespace game {

std::vector<ConfigTable::Line> DecorationWholeData::Lines() {
  std::vector<ConfigTable::Line> lines = ConfigTable::Read("Kalto/Config/EnclosureDerocations");
  if (!lines.empty()) lines.erase(lines.begin());  // the names of the columns
  return lines;
}
std::unique_ptr<DecorationWholeData> DecorationWholeData::Create(
    const std::vector<std::string>& cells, const Configs& configs) {
  if (cells.size() < 2) return nullptr;
  auto group = std::make_unique<DecorationWholeData>();
  group->id = cells[0];
  if (const auto area = Parse<Area>(cells[1]))
    group->area = *area;
  else if (!cells[1].empty())
    group->area = static_cast<Area>(std::strtol(cells[1].c_str(), nullptr, 10));
  for (size_t i = 2; i < cells.size(); ++i) {
    const std::vector<std::string> parts = Split(cells[i], '_');
    if (cells[i].size() < 4 || parts.size() < 4) break;
    if (const DecorationConfig* config = configs(parts[0]))
      group->decorationDatas.push_back(
          std::make_unique<DecorationData>(*config, group.get(), parts));
    else
      Log::Error("Decorations {}: there is no decoration {}", group->id, parts[0]);
  }
  return group;
}

DecorationData* DecorationWholeData::GetDecorationData(const std::string& decorationId) const {
  for (const auto& one : decorationDatas)
    if (one->decorationConfigId == decorationId) return one.get();
  return nullptr;
}
DecorationData* DecorationWholeData::GetdefaultDecoration() const {
  for (const auto& one : decorationDatas)
    if (one->IsDefault()) return one.get();
  return nullptr;
}
std::string DecorationWholeData::GetDefaultId() const {
  const DecorationData* usual = GetdefaultDecoration();
  return usual ? usual->decorationConfigId : "";
}
bool DecorationWholeData::IsOnlyDefaultDecoration() const {
  return std::none_of(decorationDatas.begin(), decorationDatas.end(),
                      [](const auto& one) { return !one->IsDefault() && one->IsUnlock(); });
}
void DecorationWholeData::UnlockAllDecoration() {
  for (const auto& one : decorationDatas) one->SetIsUnlock(true);
}

// ---- what is worn

CloudString* DecorationWholeData::Equipped(GenusName genus) const {
  const bool isShips = area == Area::None;
  if (!isShips && genus == GenusName::none) return nullptr;
  const GenusName wearer = isShips ? GenusName::none : genus;
  const std::string key =
      id + "currentEquipedDecoration" + (isShips ? "" : std::string(ToString(genus)));
  return &equipped_.try_emplace(wearer, key, GetDefaultId(), PersistenceType::HighestAndLatest)
              .first->second;
}
std::string DecorationWholeData::GetCurrentEquipedDecorationId(GenusName genus) const {
  const CloudString* worn = Equipped(genus);
  return worn ? worn->Value() : "";
}
void DecorationWholeData::SetCurrentEquipedDecorationId(const std::string& decorationId,
                                                        GenusName genus) {
  if (CloudString* worn = Equipped(genus)) worn->SetValue(decorationId);
}
DecorationData* DecorationWholeData::GetCurrentEquipedDecoration(GenusName genus) const {
  return GetDecorationData(GetCurrentEquipedDecorationId(genus));
}
bool DecorationWholeData::IsCurrentEquipedDefaultEnclosureDefault(GenusName genus) const {
  const DecorationData* worn = GetCurrentEquipedDecoration(genus);
  return worn && worn->decorationType == DecorationType::EnclosureDefault;
}

}  // namespace game
