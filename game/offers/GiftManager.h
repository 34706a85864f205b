#pragma once
#include <string>

#include "game/core/Singleton.h"

namespace game {

// Gift packs of the Chinese editions.
class GiftManager : public Singleton<GiftManager> {
  COMPONENT(GiftManager, Singleton<GiftManager>)
 public:
  // Gives what is in a pack that was bought; radio: percent of its coins. False: no such pack.
  bool PurchaseSuccess(const std::string& purchaseId, int radio);
};

}  // namespace game
