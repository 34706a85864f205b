#pragma once
#include <string>

#include "game/core/Singleton.h"

namespace game {

// Animals that the trader gives away in the Chinese editions.
class TraderManagerChina : public KaltoSingleton<TraderManagerChina> {
  COMPONENT(TraderManagerChina, KaltoSingleton<TraderManagerChina>)
 public:
  void ShowWarning();  // the airship is still too low
  bool IsFreeBuyAnimalWithPurchaseId(const std::string& purchaseId) const;
};

}  // namespace game
