#pragma once
#include <vector>

#include "game/core/online/OnlineDataBase.h"
#include "game/offers/SpecialSaleData.h"

namespace game {

// A time of the special sale, by the player's clock. One without products waits for the next sale.
struct SpecialSalePackData {
  int StartTime = 0, EndTime = 0;  // the end belongs to what follows
  std::vector<SpecialSaleData*> specialSaleDatas;

  bool IsWaitPackData() const { return specialSaleDatas.empty(); }
  std::vector<SpecialSaleData*> Active() const;  // what can be bought
  bool IsActive() const { return !Active().empty(); }
};

// What is sold when: the table's products in the times of the block "Special_Sale_Data".
class SpecialSalePack {
 public:
  void Create(const Json& online);
  // The one that counts now. Once all of it is bought, that is the pause before the next sale.
  const SpecialSalePackData* ActiveAt(int now) const;  // null: there is nothing to show

  bool IsEnable() const { return online_.IsEnable(); }
  bool enableNewTitle() const { return enableNewTitle_; }
  std::vector<SpecialSaleData>& infos() { return infos_; }

 private:
  OnlineDataBase online_;
  bool enableNewTitle_ = false;
  std::vector<SpecialSaleData> infos_;
  std::vector<SpecialSalePackData> salePackDatas_;  // a sale, a pause, a sale...
};

}  // namespace game
