#pragma once
#include <string>

namespace engine {

// Whether an English text says "1 coins". Other languages count as it does, so it speaks for them.
bool SaysOneOfMany(const std::string& text);

}  // namespace engine
