#include "game/customisation/LassoOnlineData.h"

#include "game/core/online/OnlineParameter.h"
#include "game/core/save/ValueText.h"

namespace game {

LassoOnlineData LassoOnlineData::Create() {
  LassoOnlineData data;
  data.UpdateParamByDict(Parse(OnlineParameter::GetLassoData()));
  const auto isOn = [&](const char* key) {
    return FromValueText<bool>(TextOf(data[key])).value_or(false);
  };
  data.isHasVideo = isOn("isHasVideo");
  data.isOpenLasso1011 = isOn("lasso1011");
  return data;
}

}  // namespace game
