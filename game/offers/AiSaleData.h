#pragma once
#include "game/offers/SpecialSaleData.h"

namespace game {

// A product that can be recommended to a player: a row of "Kalto/Config/AiSaleData".
class AiSaleData : public SpecialSaleData {
 public:
  AiSaleData() { offerPackType = OfferPackType::AiSale; }
  bool IsActive() override;
  void Analytic() override;
  int additionalMedCoins() const;  // that come with some animals
};

inline void VisitRecord(AiSaleData& row, FieldVisitor& visit) {
  VisitRecord(static_cast<SpecialSaleData&>(row), visit);
}

}  // namespace game
