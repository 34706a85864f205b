#pragma once
#include <cstdio>
#include <optional>
#include <string>

#include "engine/core/Letters.h"
#include "game/run/Area.h"

// The world of a name, in capitals or not. Without one it says which there are.
inline std::optional<game::Area> WorldNamed(const std::string& name) {
  std::string all;
  for (const auto& [world, area] : engine::EntriesOf<game::Area>()) {
    if (area == static_cast<int>(game::Area::None)) continue;
    if (engine::Lowercase(world) == engine::Lowercase(name)) return static_cast<game::Area>(area);
    all += " " + world;
  }
  std::fprintf(stderr, "There is no world %s; there are%s\n", name.c_str(), all.c_str());
  return std::nullopt;
}
