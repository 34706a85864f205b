#pragma once
#include <charconv>
#include <concepts>
#include <optional>
#include <string_view>

namespace engine {

// The number that a text is, the same in every language of the device: "-12", "0.5", "1e6". None
// when anything else stands there too, or when the type has no room for it.
//   Parse<float>("0.5").value_or(1)
template <std::integral N>
std::optional<N> Parse(std::string_view text) {
  N number{};
  const char* const end = text.data() + text.size();
  const auto read = std::from_chars(text.data(), end, number);
  return read.ec == std::errc() && read.ptr == end ? std::optional(number) : std::nullopt;
}
template <std::floating_point N>
std::optional<N> Parse(std::string_view text);  // float and double

}  // namespace engine
