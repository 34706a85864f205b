#pragma once
#include <cstdint>
#include <vector>

namespace engine {

class Texture;

// Some rows of what a camera drew into it: rgba, the top row first. All of a large one take
// megabytes.
std::vector<uint8_t> TargetRows(const Texture& target, int from, int count);

}  // namespace engine
