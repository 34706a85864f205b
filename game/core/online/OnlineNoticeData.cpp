#include "game/core/online/OnlineNoticeData.h"

#include <nlohmann/json.hpp>

#include "game/core/KaltoNumbersUtils.h"
#include "game/core/online/OnlineParameter.h"

namespace game {

OnlineNoticeData OnlineNoticeData::Create() {
  OnlineNoticeData data;
  data.Init();
  return data;
}
void OnlineNoticeData::Init() { UpdateParamByDict(Parse(OnlineParameter::GetSpecialNoticeData())); }

void OnlineNoticeData::UpdateParamByDict(const Json& dictionary) {
  if (!dictionary.is_object()) return;
  OnlineTimeDataBase::UpdateParamByDict(dictionary);
  if (dictionary.contains("notice_v"))
    _noticeVersion = KaltoNumbersUtils::ToInt(TextOf(dictionary["notice_v"]));
}

}  // namespace game
