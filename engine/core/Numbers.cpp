#include "engine/core/Numbers.h"

#include <locale>
#include <sstream>
#include <string>

namespace engine {

// Not by std::from_chars, which the libraries of some phones lack for these.
template <std::floating_point N>
std::optional<N> Parse(std::string_view text) {
  // What else streams take for a number differs from library to library.
  if (text.starts_with('+') || text.find_first_not_of("0123456789+-.eE") != text.npos) return {};
  std::istringstream in{std::string(text)};
  in.imbue(std::locale::classic());
  N number{};
  return in >> number && in.peek() == EOF ? std::optional(number) : std::nullopt;
}
template std::optional<float> Parse(std::string_view);
template std::optional<double> Parse(std::string_view);

}  // namespace engine
