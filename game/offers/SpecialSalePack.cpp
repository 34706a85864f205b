#include "game/offers/SpecialSalePack.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "engine/core/Letters.h"
#include "game/core/EventTimer.h"
#include "game/core/Table.h"

namespace game {

static constexpr const char* kSpecialSales = "Kalto/Config/SpecialSale";
[[maybe_unused]] static const bool specialSalesChecked = CheckTable<SpecialSaleData>(kSpecialSales);

std::vector<SpecialSaleData*> SpecialSalePackData::Active() const {
  std::vector<SpecialSaleData*> active;
  std::copy_if(specialSaleDatas.begin(), specialSaleDatas.end(), std::back_inserter(active),
               [](SpecialSaleData* row) { return row->IsActive(); });
  return active;
}

void SpecialSalePack::Create(const Json& online) {
  online_.UpdateParamByDict(online);
  enableNewTitle_ = Lowercase(TextOf(online_["use_new_title"])) == "on";
  infos_ = ReadTable<SpecialSaleData>(kSpecialSales);
  for (SpecialSaleData& row : infos_) row.Finish();

  salePackDatas_.clear();
  const Json& sales = online_["sale_info"];
  for (const Json& sale : sales.is_array() ? sales : Json::array()) {
    if (!sale.is_object()) continue;
    const auto time = [&](const char* key) {
      return EventTimer::GetSecondsLocal(TextOf(sale, key), "yyyyMMddHH");
    };
    SpecialSalePackData window{time("start"), time("end"), {}};
    for (const Json& id : sale.value("ids", Json::array()))
      if (SpecialSaleData* row = FindSale(infos_, TextOf(id))) {
        row->enabled = true;
        window.specialSaleDatas.push_back(row);
      }
    if (!salePackDatas_.empty())
      salePackDatas_.push_back({salePackDatas_.back().EndTime, window.StartTime, {}});
    salePackDatas_.push_back(std::move(window));
  }
}

const SpecialSalePackData* SpecialSalePack::ActiveAt(int now) const {
  const auto isActive = [](const auto& window) { return window.IsActive(); };
  const auto end = salePackDatas_.end();
  const auto present = std::find_if(salePackDatas_.begin(), end, [&](const auto& window) {
    return window.StartTime <= now && now < window.EndTime;
  });
  if (present == end) return nullptr;
  if (present->IsActive() || present + 1 == end) return &*present;
  const auto next = std::find_if(present + 1, end, isActive);
  return next == end ? nullptr : &*(next - 1);
}

}  // namespace game
