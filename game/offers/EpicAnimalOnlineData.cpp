#include "game/offers/EpicAnimalOnlineData.h"

#include <nlohmann/json.hpp>

#include "game/core/KaltoNumbersUtils.h"
#include "game/core/online/OnlineParameter.h"

namespace game {

void EpicAnimalOnlineData::Init() {
  const Json block = Parse(OnlineParameter::GetEpicAnimalData());
  UpdateParamByDict(block);
  timeLimit = KaltoNumbersUtils::ToInt(TextOf((*this)["timeLimit"]));
}

}  // namespace game
