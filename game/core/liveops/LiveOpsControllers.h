#pragma once
#include <map>
#include <string>

#include "engine/core/Object.h"
#include "game/core/liveops/LiveOpsDelegateControllerBase.h"

namespace game {

class ShopRefresh;

// Packs that are on sale for a time.
class LiveOpsNormalController : public LiveOpsShopDelegateControllerBase {
 public:
  void UpdateOfferSaleData();

 protected:
  void OnSuccess() override;
  void OnFail() override;  // then the packs of the publisher's online parameter are on sale
};

// Packs for players who have paid a certain sum.
class LiveOpsVipController : public LiveOpsShopDelegateControllerBase {
 public:
  void UpdateVipSaleData();

 protected:
  void OnSuccess() override;
  void OnFail() override;
};

// Products that take the place of others in the store's pages, for good.
class LiveOpsPermanentController : public LiveOpsShopDelegateControllerBase {
 public:
  void Init();  // finds the store's buttons
  // The product that is sold in a product's place: itself when there is none.
  std::string GetReplacePurchaseId(const std::string& purchaseId) const;
  void AddShopRefresh(const std::string& purchaseId, ShopRefresh* shopRefresh);
  void RemoveShopRefresh(const std::string& purchaseId);
  void UpdatePermanentDict(const Transform* transform);  // all buttons below it
  void UpdatePermanentSaleData();

 protected:
  void OnSuccess() override;
  void OnFail() override;

 private:
  std::map<std::string, Ref<ShopRefresh>> _permanentIapDict;  // by the product that they sold first
  std::map<std::string, std::string> _replaceDict;            // by the product that is replaced
};

}  // namespace game
