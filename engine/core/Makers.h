#pragma once
#include <functional>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "engine/core/Json.h"

namespace engine {

// Data that code makes where no file stands, by the start of its path.
class Makers {
 public:
  using Maker = std::function<std::optional<Json>(const std::string& path)>;  // none: not mine
  void Add(const std::string& prefix, Maker maker);                           // replaces the last
  std::optional<Json> Make(const std::string& path) const;  // longer prefixes are asked first

 private:
  std::vector<std::pair<std::string, Maker>> makers_;
};

}  // namespace engine
