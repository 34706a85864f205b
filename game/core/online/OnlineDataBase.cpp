#include "game/core/online/OnlineDataBase.h"

#include <nlohmann/json.hpp>

#include "engine/core/Letters.h"
#include "engine/core/Localisation.h"
#include "game/core/online/OnlineDataConstants.h"

namespace game {
OnlineDataBase OnlineDataBase::Create(const Json& dictionary) {
  OnlineDataBase data;
  data.UpdateParamByDict(dictionary);
  return data;
}
OnlineDataBase OnlineDataBase::Create(const std::string& text) { return Create(Parse(text)); }

Json OnlineDataBase::Parse(const std::string& text) {
  Json block = ParseJson(text);
  return block.is_object() ? block : Json();
}

void OnlineDataBase::UpdateParamByDict(const Json& dictionary) {
  if (!dictionary.is_object()) return;
  dict = std::make_shared<const Json>(dictionary);
  if (dictionary.contains("open")) IsOpen = Lowercase(TextOf(dictionary["open"])) == "on";
  if (dictionary.contains("region")) Region = Lowercase(TextOf(dictionary["region"]));
}

bool OnlineDataBase::IsEnable() const {
  if (!IsOpen) return false;
  const bool mainland = Localisation::code() == "zh-CN",
             chinese = mainland || Localisation::code() == "zh-TW";
  using Word = OnlineDataConstants;
  if (Region == Word::REGION_CHINA) return mainland;
  if (Region == Word::REGION_CHINA2) return chinese;
  if (Region == Word::REGION_NO_CHINA) return !mainland;
  if (Region == Word::REGION_NO_CHINA2) return !chinese;
  return Region.empty() || Region == Word::REGION_GLOBAL;
}

const Json& OnlineDataBase::operator[](const std::string& key) const {
  static const Json none;
  return dict && dict->contains(key) ? (*dict)[key] : none;
}

}  // namespace game
