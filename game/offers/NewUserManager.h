#pragma once
#include <string>

#include "engine/scene/SceneObject.h"
#include "game/core/Singleton.h"
#include "game/platform/KaltoNxoConstants.h"

namespace game {

struct ProductData;

// The sale for new players.
class NewUserManager : public Singleton<NewUserManager> {
  COMPONENT(NewUserManager, Singleton<NewUserManager>)
 public:
  // Gives what was bought, once. False when it knows no such product.
  bool OnPurchaseCallback(const std::string& purchaseId, PayType payType, const ProductData& data,
                          const std::string& sourceType);
  bool IsShowInterstitial();  // shows it when one is due
  bool IsShowNewUserBtn() const;

  Ref<SceneObject> newUserSaleButton;
};

}  // namespace game
