#pragma once
#include <string>
#include <vector>

#include "game/offers/AiSaleSource.h"
#include "game/offers/TimedOffer.h"

namespace game {

struct EventData;

// Products for this very player, and the way to them from the zoo. Recommendations and campaign
// messages say which.
class AiSaleController : public TimedOffer {
  COMPONENT(AiSaleController, TimedOffer)
 public:
  bool IsOn() const override { return !saleList.empty(); }
  int GetRemainingTime() const override;
  const std::vector<AiSaleData*>& GetSaleList() const { return saleList; }

  // For a purchase (isIgnoreActive) whatever the time is; otherwise only what is on offer.
  OfferPackInfo* GetOfferPackInfo(const std::string& purchaseId, bool isIgnoreActive);
  bool IsOfferPack(const std::string& id) { return GetOfferPackInfo(id, false) != nullptr; }
  void SaveIapState(const std::string& purchaseId, OfferPackType packType);  // it was bought
  void UpdatePackData();
  Routine OnZooTransition() { return OnZooTransitionPush(); }
  void DebugOpenAll();  // offers all that the player can use, until the program ends

 protected:
  void OnCreate() override;
  void OnDestroy() override;
  void Refresh() override;
  void OnIconClick() override;

 private:
  void OnSwrveDataChange(const EventData* data);
  void OnAiDelegate(const std::vector<std::string>& purchaseIds);

  std::vector<AiSaleData> baseDataDict;
  std::vector<AiSaleData*> saleList;  // on offer now, each once
  AiSaleSource recommended{OfferPackType::AiSale, {"ai", true}, "AiSalePack"};
  AiSaleSource campaign{OfferPackType::SwrveSale, {"swrve", false}, "Swrve_SalePack"};
  bool showsAll_ = false;  // for debugging
};

}  // namespace game
