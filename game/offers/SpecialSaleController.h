#pragma once
#include <string>

#include "game/offers/SpecialSalePack.h"
#include "game/offers/TimedOffer.h"

namespace game {

// The special sale, and the way to it from the zoo. Between two sales the icon is grey and counts
// down to the next one.
class SpecialSaleController : public TimedOffer {
  COMPONENT(SpecialSaleController, TimedOffer)
 public:
  bool IsOn() const override { return activePackData() != nullptr; }
  int GetRemainingTime() const override;

  const SpecialSalePackData* activePackData() const;  // null: there is no sale
  bool EnableNewTitle() const { return salePack.enableNewTitle(); }
  // For a purchase (isIgnoreActive) whatever the time is; otherwise only what is on sale.
  OfferPackInfo* GetOfferPackInfo(const std::string& purchaseId, bool isIgnoreActive);
  bool IsOfferPack(const std::string& id) { return GetOfferPackInfo(id, false) != nullptr; }

 protected:
  void OnCreate() override;
  void ShowIcon(SceneObject& button) override;

 private:
  SpecialSalePack salePack;
};

}  // namespace game
