#pragma once
#include <string>

#include "engine/core/Fields.h"
#include "game/core/Singleton.h"
#include "game/core/save/PersistentValue.h"
#include "game/platform/KaltoNxoConstants.h"

namespace game {

struct ProductData;

// What the sale for new players is. One that runs keeps what it began with.
struct NewUserSale {
  bool open = false;
  std::string iap;        // the product
  int show_duration = 0;  // seconds
};
RECORD(NewUserSale, open, iap, show_duration)

// The sale for new players: coins and rich visitors, once, for some days from the airship's second
// level on. Not in the Chinese editions.
class NewUserManager : public Singleton<NewUserManager> {
  COMPONENT(NewUserManager, Singleton<NewUserManager>)
 public:
  bool IsShowNewUserBtn();    // whether it runs; it begins when first asked for at that level
  bool IsShowInterstitial();  // opens its window by itself: once on this phone
  void ShowInterstital();
  int GetRemainingTime() const;  // seconds
  bool IsShowing() const { return newUserIsShowing && !newUserBought; }
  bool IsBought() const { return newUserBought; }
  const std::string& purchaseId() const { return sale.iap; }

  // Gives what was bought. False when it knows no such product.
  bool OnPurchaseCallback(const std::string& purchaseId, PayType payType, const ProductData& data,
                          const std::string& sourceType);

 protected:
  void OnStart() override;

 private:
  static bool LevelRequirements();
  void OnNewUserPurchase(const std::string& purchaseId, const std::string& sourceType);

  NewUserSale sale;
  CloudBool newUserBought{"newUserBought", PersistenceType::Latest};
  CloudInt newUserTimeToShow{"newUserTimeToShow", PersistenceType::Latest};  // seconds
  CloudInt newUserTimeStart{"newUserTimeStart", PersistenceType::Latest};  // since 1970; 0: not yet
  CloudBool newUserIsShowing{"newUserIsShowing", PersistenceType::Latest};
};

}  // namespace game
