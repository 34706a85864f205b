#include "game/offers/OfferPackInfoChina.h"

#include "game/offers/OfferPacksRewardInfoChina.h"

namespace game {

void VisitRecord(OfferPackInfoChina& row, FieldVisitor& visit) {
  VisitRecord(static_cast<OfferPackInfo&>(row), visit);
  visit("userLevel", row.userLevel);
  visit("lockedDesc", row.lockedDesc);
  visit("revives", row.revives);
}

void OfferPackInfoChina::Finish() {
  OfferPackInfo::Finish();
  if (revives > 0) RewardInfos.push_back(RewardInfo::Create(RewardType::Relive, "", revives));
  for (RewardInfoRef& reward : RewardInfos)
    reward = std::make_shared<OfferPacksRewardInfoChina>(*reward);
}

}  // namespace game
