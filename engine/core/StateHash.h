#pragma once
#include <cstdint>
#include <cstring>
#include <string_view>
#include <type_traits>

namespace engine {

// Condenses the fields that looks depend on. Fields may be set by code, by data and by animations
// alike: the canvas and the backdrop compare this number instead of waiting to be told.
class StateHash {
 public:
  template <class T>
  requires std::is_trivially_copyable_v<T> StateHash& operator<<(const T& v) {
    uint64_t words[(sizeof(T) + 7) / 8] = {};
    std::memcpy(words, &v, sizeof(T));
    for (const uint64_t w : words) Mix(w);
    return *this;
  }
  StateHash& operator<<(std::string_view text) {
    Mix(std::hash<std::string_view>()(text));
    return *this;
  }
  uint64_t value() const { return value_; }

 private:
  void Mix(uint64_t w) {
    value_ = (value_ ^ w) * 0x9e3779b97f4a7c15ull;
    value_ ^= value_ >> 29;
  }
  uint64_t value_ = 1;
};

}  // namespace engine
