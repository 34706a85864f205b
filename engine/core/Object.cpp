#include "engine/core/Object.h"

#include <cxxabi.h>

#include <cstdlib>

namespace engine {

void ThrowMissing(const std::type_info& type) {
  int status = 0;
  char* readable = abi::__cxa_demangle(type.name(), nullptr, nullptr, &status);
  std::string name = status == 0 && readable ? readable : type.name();
  std::free(readable);
  throw MissingReference("used a missing reference to " + name);
}

}  // namespace engine
