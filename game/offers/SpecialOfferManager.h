#pragma once
#include <string>

#include "engine/scene/SceneObject.h"
#include "game/core/Singleton.h"
#include "game/offers/OfferPacks.h"

namespace game {

class AiSaleController;

// The packs that are offered for a while.
class SpecialOfferManager : public Singleton<SpecialOfferManager> {
  COMPONENT(SpecialOfferManager, Singleton<SpecialOfferManager>)
 public:
  const std::shared_ptr<OfferPacks> offerPacks = std::make_shared<OfferPacks>();
  bool IsPackActive(const std::string& purchaseId) const;  // on sale now
  void SetNotificationKey();
  void ShowSaleButton(bool isNewUserBtn);  // new players have another one
  Ref<SceneObject> saleButton;
  bool IsCanStartGamePush();
  Routine StartGameNotification();

  Ref<AiSaleController> aiSaleCtr;
};

}  // namespace game
