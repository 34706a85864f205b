#pragma once
#include "game/offers/OfferPackInfo.h"

namespace game {

// A row of "Kalto/Config/OfferPacksChina".
class OfferPackInfoChina : public OfferPackInfo {
 public:
  void Finish() override;
  int revives = 0;  // free ones
};
void VisitRecord(OfferPackInfoChina& row, FieldVisitor& visit);

}  // namespace game
