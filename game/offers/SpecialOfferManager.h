#pragma once
#include <optional>
#include <string>

#include "engine/scene/SceneObject.h"
#include "game/core/Singleton.h"
#include "game/core/online/OnlineDataBase.h"
#include "game/offers/OfferFreeRewardInfo.h"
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
  OfferPackType GetOfferPackType(const std::string& purchaseId) const;  // None: no offer sells it
  // As it was bought, on sale or not. Null: this kind of offer has no such pack.
  OfferPackInfo* FindPack(const std::string& purchaseId, OfferPackType type);
  void OnPurchaseBegin(const std::string& purchaseId);  // remembers the pack that it stands for
  std::shared_ptr<OfferPacks> offerPacks;
  OfferFreeRewardInfo freeRewardInfo;
  bool IsOfferActive() const;                              // the shop has a page of offers
  bool IsRewardActive() const;                             // with a box that costs nothing
  bool HasUnlockAreaBundleOpen() const;                    // one of them sells worlds
  bool IsPackActive(const std::string& purchaseId) const;  // on sale now
  bool IsPurchased(const std::string& purchaseId) const;   // or sold out for today

  // ---- the way there
  void ShowSaleButton(bool isNewUserBtn);  // not while the button for new players is shown
  bool IsSeen() const;                     // the player has looked at these offers
  void OnEnableOffers();                   // and does so now
  bool IsCanStartGamePush() const;         // when the game starts
  Routine StartGameNotification();

  void ShowDebugAiListUI();  // what is recommended to the player

  Ref<SceneObject> saleButton;
  Ref<SpecialSaleController> saleCtr;
  Ref<AiSaleController> aiSaleCtr;
  Ref<AiOfferController> offerSaleCtr;

 protected:
  void OnCreate() override;

 private:
  std::string NotificationKey() const;

  OnlineDataBase onlineShopPushData;
  std::optional<OfferPackInfo> bought_;  // a row that was sold as another product
};

}  // namespace game
