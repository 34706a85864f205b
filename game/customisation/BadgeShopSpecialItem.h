#pragma once
#include "game/customisation/BadgeExchangeOnlineData.h"
#include "game/customisation/BadgeShopCell.h"

namespace game {

class DecorationData;

// An offer of the badge shop that goes after some days.
class BadgeShopSpecialItem : public BadgeShopCell {
  COMPONENT(BadgeShopSpecialItem, BadgeShopCell)
 public:
  void Init(const BadgeSpecialOnlineData& data, bool isSetAsFirst);
  void OnBadgePayButton() override;
  bool IsShipDecoeation() const;
  bool IsEnclosureDecoeation() const;

 protected:
  void OnEnable() override { StartRoutine(CountDown()); }

 private:
  Routine CountDown();

  Needed<Text> m_txtTimer;
  BadgeSpecialOnlineData m_data;
  std::shared_ptr<RewardInfo> m_rewardInfo;
  const DecorationData* decorationData = nullptr;  // null for all else
};

}  // namespace game
