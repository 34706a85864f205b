#include "game/store/PayGroupManager.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "game/core/KaltoLocalization.h"
#include "game/core/online/OnlineParameter.h"
#include "game/offers/GiftManager.h"
#include "game/platform/KaltoNxoPayment.h"
#include "game/store/PaymentManager.h"
#include "game/store/PaymentManagerChina.h"

namespace game {

FIELDS(PayGroupManager)

void PayGroupManager::OnCreate() {
  KaltoSingleton::OnCreate();
  listPayType = KaltoNxoPayment::GetPayTypes();
  for (const PayType type : listPayType)
    Log::Info("kaltosdk->GetPayTypeList PayType ---> {}", ToString(type));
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

int PayGroupManager::QuickWays() const {
  return static_cast<int>(std::count_if(listPayType.begin(), listPayType.end(),
                                        [](PayType type) { return type != PayType::PayTypeSMS; }));
}

int PayGroupManager::GetExtraCoinsValue() const { return OnlineParameter::GetBonusGifeValue(); }
int PayGroupManager::GetQuickRadio() const {
  constexpr int kMore = 30;  // percent
  return KaltoLocalization::IsChinaChannel() && IsSupportQuickPay() &&
                 IsSupportPayType(PayType::PayTypeSMS)
             ? kMore
             : 0;
}
int PayGroupManager::GetBonus() const {
  const int extra = GetExtraCoinsValue();
  return extra > 0 ? extra : GetQuickRadio();
}

int PayGroupManager::GetBonus(const ProductData& product) const {
  const std::string& id = product.product.productId;
  const GiftModel* gift =
      PaymentManagerChina::IsGift(id) ? GiftManager::Instance()->GetGiftData(id) : nullptr;
  const bool hasCoin = gift ? gift->HasCoin() && gift->type != GiftType::Liberty
                            : product.HasCoin() && !PaymentManager::IsEnergy(id);
  // What is too dear for text messages needs no bonus against them.
  return !hasCoin || (GetExtraCoinsValue() <= 0 && !product.IsSupprotMicropayment) ? 0 : GetBonus();
}

}  // namespace game
