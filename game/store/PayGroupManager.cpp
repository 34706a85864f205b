#include "game/store/PayGroupManager.h"

#include <algorithm>

#include "game/core/KaltoLocalization.h"
#include "game/core/online/OnlineParameter.h"
#include "game/platform/KaltoNxoPayment.h"

namespace game {

FIELDS(PayGroupManager)

void PayGroupManager::OnCreate() {
  KaltoSingleton::OnCreate();
  listPayType = KaltoNxoPayment::GetPayTypes();
  _thirdPayEnable = OnlineParameter::ThirdPayEnable();
}

bool PayGroupManager::IsSupportPayType(PayType type) const {
  const auto has = [this](PayType wanted) {
    return std::find(listPayType.begin(), listPayType.end(), wanted) != listPayType.end();
  };
  const bool onlyMessages = has(PayType::PayTypeSMS) && !_thirdPayEnable;
  return has(type) && (type == PayType::PayTypeSMS || !onlyMessages);
}
bool PayGroupManager::IsSupportQuickPay() const {
  return std::any_of(listPayType.begin(), listPayType.end(), [this](PayType type) {
    return type != PayType::PayTypeSMS && IsSupportPayType(type);
  });
}

int PayGroupManager::GetExtraCoinsValue() const { return OnlineParameter::GetBonusGifeValue(); }
int PayGroupManager::GetQuickRadio() const {
  constexpr int kMore = 30;
  return KaltoLocalization::IsChinaChannel() && IsSupportQuickPay() &&
                 IsSupportPayType(PayType::PayTypeSMS)
             ? kMore
             : 0;
}

}  // namespace game
