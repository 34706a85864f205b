#include "game/customisation/BadgeExchangeItemData.h"

#include "game/airships/DecorationData.h"
#include "game/airships/DecorationManager.h"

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
std::string BadgeExchangeItemData::GetEnclosureDecorationDesc() const {
  const DecorationData* decoration = DecorationOf(*this);
  return decoration ? decoration->GetEnclosureDecorationDesc() : "";
}

}  // namespace game
