#include "game/store/OnlineVipData.h"

#include <nlohmann/json.hpp>

#include "game/core/KaltoNumbersUtils.h"

namespace game {

OnlineVipData::OnlineVipData() {
  UpdateParamByDict(Parse(R"({"open":"on","region":"global","enclosure":2,)"
                          R"("before_level1_homebtn":{"open":"on","region":"china"}})"));
}

void OnlineVipData::UpdateParamByDict(const Json& dictionary) {
  OnlineDataBase::UpdateParamByDict(dictionary);
  if (!dictionary.is_object()) return;
  const int type = KaltoNumbersUtils::ToInt(TextOf((*this)["enclosure"]));
  vipEnclosureOpenType =
      type >= 1 && type <= 2 ? static_cast<VipEnclosureOpenType>(type) : VipEnclosureOpenType::None;
  beforeLevel1Enable.UpdateParamByDict((*this)["before_level1_homebtn"]);
}

}  // namespace game
