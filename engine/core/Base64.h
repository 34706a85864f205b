#pragma once
#include <string>
#include <string_view>

namespace engine {

// Bytes as text of 64 letters.
std::string Base64Encode(std::string_view bytes);
// Skips blanks and line ends. Empty when the text is not Base64.
std::string Base64Decode(std::string_view text);
// Of a damaged text: wrong letters cost the two bytes that they touch.
std::string Base64Rescue(std::string_view text);

}  // namespace engine
