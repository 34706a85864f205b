#include "game/core/ColorPalette.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(ColorPalette, colors)

void ColorPalette::BuildPalette() {
  colorDict.clear();
  for (const ColorDef& c : colors)
    if (!colorDict.emplace(c.name, c.color).second)
      Log::Error("{}: two colours are called {}", Path(), c.name);
}

Color ColorPalette::GetColor(const std::string& name) {
  if (colorDict.empty()) BuildPalette();
  const auto found = colorDict.find(name);
  return found == colorDict.end() ? Color::White() : found->second;
}

}  // namespace game
