#include "game/core/online/OnlineABTestData.h"

#include <nlohmann/json.hpp>

namespace game {

std::optional<OnlineABTestData> OnlineABTestData::Create(const Json& dictionary) {
  if (!dictionary.is_object()) return std::nullopt;
  const auto text = [&](const char* key) { return TextOf(dictionary, key); };
  return OnlineABTestData{text("enable") == "on", text("percentage"), text("fun_label")};
}

}  // namespace game
