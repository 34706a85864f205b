#pragma once
#include <string>
#include <string_view>

namespace engine {

// Check sums of bytes, as lower-case hexadecimal digits.
std::string Md5(std::string_view bytes);
std::string Sha256(std::string_view bytes);

}  // namespace engine
