#pragma once
#include <functional>
#include <string>

#include "engine/core/Fields.h"

namespace engine {

// What the data check hears while data are read; nobody else does.
struct Readers {
  // A file has been read; it may be mended.
  static inline std::function<void(const std::string& path, Json& tree)> onFile;
  // Data leave out a field, which keeps its value.
  static inline std::function<void(const char* field, void* value, const FieldOps& ops,
                                   const ReadContext& context)>
      onLeftOut;
};

}  // namespace engine
