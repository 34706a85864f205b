#pragma once
#include <nlohmann/json_fwd.hpp>
#include <string>
#include <string_view>

namespace engine {
using Json = nlohmann::ordered_json;  // keeps the order in which keys are written

// Reads text from outside. It is discarded (is_discarded) when it is no JSON, and when it is nested
// too deeply: whoever walks through 70,000 levels runs out of stack.
Json ParseJson(std::string_view text);
constexpr int kJsonLevels = 100;
bool IsTooDeep(std::string_view json);

// For files, servers and the phone; broken characters are replaced.
std::string WriteJson(const Json& value, int indent = -1);

// Numbers and words alike, as servers and shops write them: 5 and "5" are the same. "" for null,
// and for a member that is missing.
std::string TextOf(const Json& value);
std::string TextOf(const Json& object, const char* key);

}  // namespace engine
