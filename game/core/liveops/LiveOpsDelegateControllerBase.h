#pragma once
#include <optional>
#include <string>

#include "engine/core/Json.h"
#include "game/core/liveops/LiveOpsShopData.h"

namespace game {

class OfferPackInfo;

// Turns one kind of event into what the store sells. There is one for each kind.
class LiveOpsShopDelegateControllerBase {
 public:
  virtual ~LiveOpsShopDelegateControllerBase() = default;
  void OnReceiveEventsDeleagate(LiveOpsEvent status, const Json& data);
  // Of the event that sells a product; empty when it does not.
  std::string GetEventId(const std::string& productId) const;

 protected:
  virtual void OnSuccess() = 0;  // with liveOpsData
  virtual void OnFail() = 0;     // nothing is on offer, or nobody knows what

  static bool IsExistGameProductData(const LiveOpsShopPackageData& package);
  // Puts the packs on sale that the event names.
  void UpdateOfferPacks() const;

  std::optional<LiveOpsShopData> liveOpsData;  // that came last
};

}  // namespace game
