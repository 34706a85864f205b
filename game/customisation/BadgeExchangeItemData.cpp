#include "game/customisation/BadgeExchangeItemData.h"

#include <algorithm>

#include "game/airships/DecorationData.h"
#include "game/airships/DecorationManager.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalMeta.h"

namespace game {

const RewardInfoRef& BadgeExchangeItemData::rewardInfo() const {
  if (!rewardInfo_) rewardInfo_ = RewardInfo::Create(rewardType, goodsId, 1);
  return rewardInfo_;
}

static const DecorationData* DecorationOf(const BadgeExchangeItemData& row) {
  return row.rewardType == RewardType::Decoration
             ? DecorationManager::Instance()->GetDecoration(row.goodsId)
             : nullptr;
}
bool BadgeExchangeItemData::IsEnclosureDecoration() const {
  const DecorationData* decoration = DecorationOf(*this);
  return decoration && decoration->IsEnclosure();
}
bool BadgeExchangeItemData::IsShipDecoration() const {
  const DecorationData* decoration = DecorationOf(*this);
  return decoration && decoration->IsShip();
}
bool BadgeExchangeItemData::HasPlace() const {
  const DecorationData* decoration = DecorationOf(*this);
  if (!decoration || !decoration->IsEnclosure()) return true;
  const auto& kinds = AnimalManager::Instance()->GetAnimalsMeta();
  return std::any_of(kinds.begin(), kinds.end(), [&](AnimalMeta* kind) {
    return kind && decoration->FitsArea(kind->area()) && kind->enclosureBuilt().Value();
  });
}
std::string BadgeExchangeItemData::GetEnclosureDecorationDesc() const {
  const DecorationData* decoration = DecorationOf(*this);
  return decoration ? decoration->GetEnclosureDecorationDesc() : "";
}

}  // namespace game
