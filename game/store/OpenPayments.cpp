#include "game/store/OpenPayments.h"

#include <algorithm>

#include "engine/app/Http.h"
#include "engine/core/Clock.h"
#include "game/core/FormatText.h"
#include "game/core/bundles/AssetBundleManager.h"
#include "game/core/save/KaltoPrefs.h"
#include "game/platform/KaltoNxoPayment.h"
#include "game/run/GM.h"
#include "game/run/WorldManager.h"
#include "game/run/WorldMeta.h"
#include "game/screens/KaltoLoading.h"
#include "game/screens/UIController.h"
#include "game/screens/UIToast.h"
#include "game/screens/Windows.h"
#include "game/store/PaymentManager.h"
#include "game/store/ProductGoods.h"
#include "game/store/ProductKinds.h"
#include "game/store/SubscribeManager.h"

namespace game {

FIELDS(OpenPayments)

namespace {

std::string NameOfProduct(const std::string& purchaseId) {
  const ProductData* data = PaymentManager::Instance()->GetProductData(purchaseId);
  return data ? data->product.productName : "";
}
void TellOfPayment(const char* term, const std::string& what) {
  constexpr float kRead = 4;  // seconds
  UIToast::ShowToast(FormatTerm(term, {what}), kRead);
}

}  // namespace

// ---- before a payment

bool OpenPayments::MayBuy(const std::string& id, OfferPackType packType, PayType payType) {
  if (askFirst_.running()) return false;
  if (std::exchange(isFree_, "") == id) return true;
  // Who gets no answer taps again, and wants one all the same: also of what can be had twice.
  const bool isOpen = std::any_of(asked_.begin(), asked_.end(), [&](const Payment& payment) {
    return payment.isAwaited && payment.product == id && payment.player == KaltoPrefs::UserId();
  });
  if (!isOpen && !ProductGoods::CanBeOwned(id, packType)) return true;
  if (ProductGoods::IsOwned(id, packType))
    TellOwned(id);
  else
    askFirst_ = StartRoutine(AskFirst(id, packType, payType));
  return false;
}

// Who taps again while a late payment arrives has not been refused: that tap has its goods now.
void OpenPayments::TellOwned(const std::string& purchaseId) const {
  constexpr double kJustNow = 10;  // seconds
  const std::string name = NameOfProduct(purchaseId);
  const bool hasJustCome =
      name == NameOfProduct(came_) && Clock::unscaledTime() - cameAt_ < kJustNow;
  TellOfPayment(hasJustCome ? "purchaseArrived" : "purchaseOwned", name);
}

Routine OpenPayments::WaitFor(Question* question) {
  constexpr double kPatience = 5;  // seconds
  for (double left = kPatience; *question == Question::Asked && left > 0;
       left -= Clock::unscaledDt())
    co_await NextFrame();
}

Routine OpenPayments::AskFirst(std::string id, OfferPackType packType, PayType payType) {
  const GameState place = GM::Instance()->gameState;
  const double began = Clock::unscaledTime();
  KaltoLoading::ShowLoading(10);
  AskForOrders();
  co_await WaitFor(&orders_);
  const bool hasArrived = ProductGoods::IsOwned(id, packType) || (came_ == id && cameAt_ >= began);
  if (!hasArrived) {
    if (ProductKinds::IsSubscribe(id)) SubscribeManager::Instance()->QuerySubscriptions(true);
    goods_ = Question::Asked;
    KaltoNxoPayment::RestorePurchases();
    co_await WaitFor(&goods_);
    if (goods_ == Question::Asked) goods_ = Question::Failed;  // the next answer is the player's
    co_await AskForWorlds(id, packType);
  }
  KaltoLoading::HideLoading();
  if (hasArrived) co_return;
  const std::string awaited = Awaited();
  if (ProductGoods::IsOwned(id, packType)) {
    TellOwned(id);
  } else if (!awaited.empty()) {  // nobody knows what has become of it
    TellOfPayment("purchaseOnItsWay", NameOfProduct(awaited));
  } else if (!missingWorld_.empty()) {
    TellOfPayment("purchaseNotNow", missingWorld_);
  } else if (GM::Instance()->gameState == place) {
    askFirst_ = {};
    isFree_ = id;
    PaymentManager::Instance()->Purchase(id, packType, "", payType);
    isFree_.clear();
  }
}

// Nobody pays for a world that cannot be fetched.
Routine OpenPayments::AskForWorlds(std::string id, OfferPackType packType) {
  missingWorld_.clear();
  const auto bundles = AssetBundleManager::Instance();
  for (const RewardInfoRef& reward : ProductGoods::Of(id, packType)) {
    if (reward->Type != RewardType::UnlockArea) continue;
    const WorldMeta* world = WorldManager::Instance()->GetWorldMetaByArea(
        Parse<Area>(reward->GoodsId).value_or(Area::None));
    if (!world || world->HasArrived() || bundles->IsBundleCached(world->assetBundleMeta.get()))
      continue;
    const auto answer = bundles->AskServer(*world->assetBundleMeta);
    const std::string name = world->areaNameLocalized();
    while (!answer->done()) co_await NextFrame();
    if (!answer->response().ok()) missingWorld_ = name;
  }
}

// ---- after it

void OpenPayments::Begin(const std::string& purchaseId) {
  asked_.push_back({purchaseId, KaltoPrefs::UserId()});
  StopRoutine(follow_);
  follow_ = StartRoutine(Follow());
}

// Until the shop has answered, or told what has been paid for. A player who comes back waits, too.
Routine OpenPayments::Follow() {
  constexpr double kFirst = 4, kLongest = 60;  // seconds
  for (double pause = kFirst;; pause = std::min(2 * pause, kLongest)) {
    for (double waited = 0; waited < pause; waited = isCovered_ ? 0 : waited + Clock::unscaledDt())
      co_await NextFrame();
    if (std::none_of(asked_.begin(), asked_.end(), [](const auto& p) { return p.isAwaited; }))
      co_return;
    if (Awaited().empty()) continue;  // by another player, who may come back
    PaymentManager::SetInPlayingPurchase(false);
    AskForOrders();
    co_await WaitFor(&orders_);
    if (const std::string awaited = Awaited(); pause == kFirst && !awaited.empty())
      TellOfPayment("purchaseOnItsWay", NameOfProduct(awaited));
  }
}

std::string OpenPayments::Awaited() const {
  for (const Payment& payment : asked_)
    if (payment.isAwaited && payment.player == KaltoPrefs::UserId()) return payment.product;
  return "";
}

OpenPayments::Payer OpenPayments::Answer(const std::string& purchaseId,
                                         const std::string& orderId) {
  const std::string& present = KaltoPrefs::UserId();
  if (const auto known = payer_.find(orderId); known != payer_.end())
    return known->second == present ? Payer::Present : Payer::Another;
  const auto find = [&](bool isOurs) {
    return std::find_if(asked_.begin(), asked_.end(), [&](const Payment& payment) {
      return payment.product == purchaseId && (payment.player == present) == isOurs;
    });
  };
  const auto ours = find(true), others = find(false);
  if (ours != asked_.end() && others != asked_.end()) return Payer::Unclear;
  const auto payment = others != asked_.end() ? others : ours;
  const std::string payer = payment != asked_.end() ? payment->player : present;
  if (!orderId.empty()) payer_.emplace(orderId, payer);
  if (payment != asked_.end()) asked_.erase(payment);
  return payer == present ? Payer::Present : Payer::Another;
}

// ---- what the shop knows

void OpenPayments::AskForOrders() {
  orders_ = Question::Asked;
  KaltoNxoPayment::QueryLossOrder();
}

bool OpenPayments::TakeOrders(bool success, const std::vector<KaltoNxoProductData>& orders) {
  if (success)  // that is all, also when an answer still comes
    for (Payment& payment : asked_)
      if (payment.player == KaltoPrefs::UserId()) payment.isAwaited = false;
  if (orders_ != Question::Asked) return false;
  orders_ = success ? Question::Answered : Question::Failed;
  DeliverLost(orders);
  return true;
}
bool OpenPayments::TakeGoods(bool success) {
  if (goods_ != Question::Asked) return false;
  goods_ = success ? Question::Answered : Question::Failed;
  return true;
}

void OpenPayments::Keep(const std::string& orderId, const std::string& purchaseId) {
  if (!orderId.empty()) payer_.emplace(orderId, KaltoPrefs::UserId());
  came_ = purchaseId;
  cameAt_ = Clock::unscaledTime();
}

void OpenPayments::DeliverLost(const std::vector<KaltoNxoProductData>& orders) {
  std::vector<std::string> arrived;
  for (const KaltoNxoProductData& order : orders) {
    const bool isNew = !DeliveredOrder(order.orderId).Value();
    if (PaymentManager::Instance()->PurchaseSuccess(order.productId, PayType{},
                                                    PaymentManager::PackOfOrder(order.productId),
                                                    PaymentManager::LOSS_ORDER, order.orderId) &&
        isNew)
      arrived.push_back(NameOfProduct(order.productId));
  }
  if (!arrived.empty()) TellOfPayment("purchaseArrived", ProductGoods::JoinNames(arrived));
}

void OpenPayments::TellInShop(const std::string& purchaseId) {
  StartRoutine(TellIfNothingIsSeen(purchaseId));
}
Routine OpenPayments::TellIfNothingIsSeen(std::string purchaseId) {
  constexpr float kUntilShown = 0.3f;  // seconds; by then the shop has made room
  co_await UnscaledSeconds(kUntilShown);
  if (UIController::Instance()->isShopShowing && !Windows::Instance()->Front())
    TellOfPayment("purchaseArrived", NameOfProduct(purchaseId));
}

}  // namespace game
