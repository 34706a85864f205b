#include "game/airships/OpenZooOnlineData.h"

#include <nlohmann/json.hpp>

#include "game/core/KaltoNumbersUtils.h"
#include "game/core/online/OnlineParameter.h"

namespace game {

void OpenZooOnlineData::Init() { UpdateParamByDict(Parse(OnlineParameter::GetAdOpenZoo())); }

void OpenZooOnlineData::UpdateParamByDict(const Json& dictionary) {
  if (!dictionary.is_object()) return;
  OnlineDataBase::UpdateParamByDict(dictionary);
  if (dictionary.contains("time")) _time = KaltoNumbersUtils::ToInt(TextOf(dictionary["time"]));
}

}  // namespace game
