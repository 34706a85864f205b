#pragma once
#include <map>
#include <set>
#include <string>
#include <vector>

#include "game/core/Singleton.h"
#include "game/core/save/PersistentValue.h"
#include "game/platform/KaltoNxoConstants.h"
#include "game/platform/KaltoNxoProductData.h"
#include "game/store/OfferPackType.h"

namespace game {

// Where the player's payments stand. The shop's answer may be late or lost, and what is bought on
// one phone belongs to the player's other one, too: so before anybody pays for what can be owned
// once, and when no answer comes, the shop is asked what this account has paid for.
//
// It outlives the scenes, which a login loads anew: an answer names a product and its order, but
// nobody, and by the time it comes another player may have logged in.
class OpenPayments : public KaltoSingleton<OpenPayments> {
  COMPONENT(OpenPayments, KaltoSingleton<OpenPayments>)
 public:
  // Whether the shop may ask for money. Otherwise the player owns it, and is told so; or the shop
  // is asked first, and PaymentManager::Purchase called again if it has no order.
  bool MayBuy(const std::string& purchaseId, OfferPackType packType, PayType payType);
  void Begin(const std::string& purchaseId);  // the shop asks the present player for the money

  // ---- the shop has answered
  // Whose payment it is about. Unclear: two players have asked for this product, and only the shop
  // knows whose order it is.
  enum class Payer { Present, Another, Unclear };
  Payer Answer(const std::string& purchaseId, const std::string& orderId);
  // The services hear of each payment once, also when its order has come before its answer.
  bool IsFirstAnswer(const std::string& orderId) {
    return orderId.empty() || answered_.insert(orderId).second;
  }
  void AskForOrders();  // what the present player has paid for and not got comes now
  // True: these orders were our own question, and are delivered.
  bool TakeOrders(bool success, const std::vector<KaltoNxoProductData>& orders);
  bool TakeGoods(bool success);  // true: nobody has pressed a button for them
  // It came to the present player; once more may follow.
  void Keep(const std::string& orderId, const std::string& purchaseId);
  // Saved with the goods of an order; the player's other devices learn of it too.
  static CloudBool DeliveredOrder(const std::string& orderId) {
    return {"deliveredOrder_" + orderId, PersistenceType::Highest};
  }
  // Delivers, and tells the player what has come.
  void DeliverLost(const std::vector<KaltoNxoProductData>& orders);
  // Visitors, animals and worlds are seen when they come. Revives, hats or energy leave the player
  // in the shop, who must hear of them.
  void TellInShop(const std::string& purchaseId);

 protected:
  void OnFocus(bool focused) override { isCovered_ = !focused; }

 private:
  struct Payment {
    std::string product, player;
    bool isAwaited = true;
  };
  enum class Question { None, Asked, Failed, Answered };
  Routine AskFirst(std::string purchaseId, OfferPackType packType, PayType payType);
  Routine AskForWorlds(std::string purchaseId, OfferPackType packType);
  Routine Follow();
  Routine TellIfNothingIsSeen(std::string purchaseId);
  Routine WaitFor(Question* question);
  std::string Awaited() const;  // by the present player; empty: nothing
  void TellOwned(const std::string& purchaseId) const;

  std::vector<Payment> asked_;                // and not answered
  std::map<std::string, std::string> payer_;  // of the orders that are known
  std::set<std::string> answered_;            // orders
  Question orders_{}, goods_{};               // our own; the player's buttons ask, too
  Routine askFirst_, follow_;
  std::string came_;  // the last product, and when
  double cameAt_ = 0;
  std::string missingWorld_;  // of the product that was asked for: its server does not answer
  std::string isFree_;        // the shop has said that nobody has paid for this product
  bool isCovered_ = false;    // by the shop's own screen, or another program
};

}  // namespace game
