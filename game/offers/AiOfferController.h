#pragma once
#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Game.h"
#include "game/core/save/PersistentValue.h"
#include "game/offers/AiSaleOnlineData.h"

namespace game {

// Recommends some of the store's offers to this very player: they stand in a group of their own.
// The service's answer holds until the offers end, whatever the publisher changes meanwhile.
class AiOfferController : public Component {
  COMPONENT(AiOfferController, Component)
 public:
  bool IsAiSaleActive() const { return online.IsEnable() && online.GetActiveTimeData(); }
  void UpdatePackData();
  const std::string& SavedOffers() const { return saleListData.Value(); }  // "iap_a,iap_b"
  void SaveIapState(const std::string& purchaseId);  // it was bought, and is recommended no longer

 protected:
  void OnCreate() override;
  void OnStart() override;

 private:
  bool IsSpecialOfferUpdated() const;  // the offers for which all this holds are over
  void ReadOnline();
  void OnAiDelegate(const std::vector<std::string>& purchaseIds);
  std::vector<std::string> Usable(const std::vector<std::string>& purchaseIds) const;

  AiSaleOnlineData online{"ai", true};
  std::vector<std::string> known;  // products that may be recommended
  std::vector<std::string> shown_;
  bool isRead_ = false;

  static constexpr PersistenceType kType = PersistenceType::HighestAndLatest;
  CloudString onlineData{"AiOfferPack_onlineData", kType};  // the block, as it holds
  CloudString specialOfferEndTime{"AiOfferPack_specialOfferEndTime", kType};  // second of UTC
  CloudString allAiData{"AiOfferPack_allAiData", PersistenceType::Latest};    // the answer
  // What of it the player can use, and has not bought.
  CloudString saleListData{"AiOfferPack_offerListData", PersistenceType::Latest};
};

}  // namespace game
