#pragma once
#include <string>

#include "game/core/Singleton.h"

namespace game {

// Products that take the place of others for good.
struct LiveOpsPermanentController {
  std::string GetReplacePurchaseId(const std::string& purchaseId) const;  // itself: it has none
};

// The shop packs that the publisher's servers offer just now.
class LiveOpsManager : public Singleton<LiveOpsManager> {
  COMPONENT(LiveOpsManager, Singleton<LiveOpsManager>)
 public:
  LiveOpsPermanentController permanentController;
};

}  // namespace game
