#include "engine/core/Plurals.h"

#include <regex>

namespace engine {

bool SaysOneOfMany(const std::string& text) {
  static const std::regex found(
      R"((^|[^\d.,:/])1 ((more|home|free|rarer?) )*(?!(has|was|this|less|brings)\b)[a-z]{2,}s\b)");
  return std::regex_search(text, found);
}

}  // namespace engine
