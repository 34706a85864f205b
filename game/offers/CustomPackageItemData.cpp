#include "game/offers/CustomPackageItemData.h"

#include <fmt/format.h>

#include "game/core/ConfigTable.h"
#include "game/core/KaltoNumbersUtils.h"

namespace game {

CustomPackageItemData::CustomPackageItemData(const std::string& campaign,
                                             const std::string& product)
    : data("CustomPackage_" + campaign + "_" + product, PersistenceType::Latest) {
  if (data.Value().empty()) return;
  items_ = Split(data, '|');
  times_ = KaltoNumbersUtils::ToInt(items_[0]);
  items_.erase(items_.begin());
}

void CustomPackageItemData::Choose(std::vector<std::string> rewards) {
  items_ = std::move(rewards);
  Sync();
}
void CustomPackageItemData::Bought() {
  ++times_;
  items_.clear();
  Sync();
}
void CustomPackageItemData::Sync() { data = fmt::format("{}|{}", times_, fmt::join(items_, "|")); }

}  // namespace game
