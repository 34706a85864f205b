#pragma once
#include <optional>
#include <string>

#include "engine/core/Assets.h"
#include "engine/core/Fields.h"
#include "game/Game.h"

namespace game {

// Reads a record, or a table of them, from a file of its own below assets/. None when there is no
// such file.
template <class T>
std::optional<T> LoadSettingsAsset(const std::string& path) {
  const auto json = engine::Assets::ReadJson(path);
  if (!json) return std::nullopt;
  T settings;
  engine::Field<T>::Read(settings, *json, engine::ReadContext(nullptr, nullptr, path, ""));
  return settings;
}

}  // namespace game
