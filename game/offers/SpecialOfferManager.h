#pragma once
#include <string>

#include "engine/scene/SceneObject.h"
#include "game/core/Singleton.h"
#include "game/offers/OfferPacks.h"
#include "game/platform/KaltoNxoConstants.h"
#include "game/store/OfferPackType.h"

namespace game {

class AiOfferController;
class AiSaleController;
class SpecialSaleController;
struct ProductData;

// The packs that are offered for a while.
class SpecialOfferManager : public Singleton<SpecialOfferManager> {
  COMPONENT(SpecialOfferManager, Singleton<SpecialOfferManager>)
 public:
  // Gives what is in a pack that was bought. False when no table knows the pack: its order stays
  // open. All of it is in the save when this returns.
  bool OnPurchaseCallback(const std::string& purchaseId, PayType payType, const ProductData& data,
                          const std::string& sourceType, OfferPackType packType);
  bool IsOfferActive() const;            // the shop has a page of offers
  bool HasUnlockAreaBundleOpen() const;  // one of them sells worlds
  void OnEnableOffers();                 // the shop has opened
  void ClearFreeRewardModel();           // and closed
  OfferPackType GetOfferPackType(const std::string& purchaseId) const;  // None: no offer sells it
  const std::shared_ptr<OfferPacks> offerPacks = std::make_shared<OfferPacks>();
  bool IsPackActive(const std::string& purchaseId) const;  // on sale now
  void SetNotificationKey();
  void ShowSaleButton(bool isNewUserBtn);  // new players have another one
  Ref<SceneObject> saleButton;
  bool IsCanStartGamePush();
  Routine StartGameNotification();

  Ref<SpecialSaleController> saleCtr;
  Ref<AiSaleController> aiSaleCtr;
  Ref<AiOfferController> offerSaleCtr;

 private:
  OfferPackInfo* FindRow(const std::string& purchaseId, OfferPackType type);
};

}  // namespace game
