#include "engine/core/Json.h"

#include <nlohmann/json.hpp>

namespace engine {

bool IsTooDeep(std::string_view json) {
  int levels = 0;
  const auto after = [&](std::string_view end, size_t from) {
    return std::min(json.find(end, from), json.size()) + end.size() - 1;
  };
  for (size_t i = 0; i < json.size(); ++i) {
    const char c = json[i];
    if (c == '[' || c == '{') {
      if (++levels > kJsonLevels) return true;
    } else if (c == ']' || c == '}') {
      --levels;
    } else if (c == '"') {
      for (++i; i < json.size() && json[i] != '"'; ++i)
        if (json[i] == '\\') ++i;
    } else if (c == '/') {  // the game's own files have remarks
      if (json.substr(i, 2) == "//")
        i = after("\n", i);
      else if (json.substr(i, 2) == "/*")
        i = after("*/", i + 2);
    }
  }
  return false;
}

std::string TextOf(const Json& value) {
  if (value.is_null()) return "";
  return value.is_string() ? value.get<std::string>() : value.dump();
}
std::string TextOf(const Json& object, const char* key) {
  const auto found = object.find(key);  // the end also where this is no object
  return found == object.end() ? "" : TextOf(*found);
}

std::string WriteJson(const Json& value, int indent) {
  return value.dump(indent, ' ', false, Json::error_handler_t::replace);
}

Json ParseJson(std::string_view text) {
  return IsTooDeep(text) ? Json(Json::value_t::discarded) : Json::parse(text, nullptr, false);
}

}  // namespace engine
