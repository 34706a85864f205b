#pragma once
#include <functional>
#include <string>

#include "engine/core/Fields.h"

namespace engine {

// For the data check: what it hears while data are read.
struct Readers {
  // Whether the value of a field is the number 0: then data have to give one.
  static bool IsZero(const void* value, const FieldOps& ops) {
    const auto isZero = [&](auto zero) {
      return &ops == &OpsOf<decltype(zero)>() && *static_cast<const decltype(zero)*>(value) == zero;
    };
    return isZero(0) || isZero(0u) || isZero(int64_t{0}) || isZero(0.0f) || isZero(0.0);
  }
  // A file has been read; it may be mended.
  static inline std::function<void(const std::string& path, Json& tree)> onFile;
  // Data leave out a field, which keeps its value.
  static inline std::function<void(const char* field, void* value, const FieldOps& ops,
                                   const ReadContext& context)>
      onLeftOut;
};

}  // namespace engine
