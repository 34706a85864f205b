#pragma once
#include "game/core/Singleton.h"

namespace game {

class AiSaleController;

// The packs that are offered for a while.
class SpecialOfferManager : public Singleton<SpecialOfferManager> {
  COMPONENT(SpecialOfferManager, Singleton<SpecialOfferManager>)
 public:
  bool IsCanStartGamePush();
  Routine StartGameNotification();

  Ref<AiSaleController> aiSaleCtr;
};

}  // namespace game
