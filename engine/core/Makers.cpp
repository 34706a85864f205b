#include "engine/core/Makers.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace engine {

void Makers::Add(const std::string& prefix, Maker maker) {
  std::erase_if(makers_, [&](const auto& m) { return m.first == prefix; });
  makers_.emplace_back(prefix, std::move(maker));
  std::stable_sort(makers_.begin(), makers_.end(),
                   [](const auto& a, const auto& b) { return a.first.size() > b.first.size(); });
}

std::optional<Json> Makers::Make(const std::string& path) const {
  for (const auto& [prefix, make] : makers_)
    if (path.starts_with(prefix))
      if (auto data = make(path)) return data;
  return std::nullopt;
}

}  // namespace engine
