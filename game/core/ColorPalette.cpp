#include "game/core/ColorPalette.h"

#include "engine/core/Log.h"
#include "game/run/WorldManager.h"
#include "game/run/WorldMeta.h"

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

const WorldMeta* ColorPalette::WorldOf(Area area) {
  return WorldManager::Instance()->GetWorldMetaByArea(area);
}

Color ColorPalette::WorldColor(const WorldMeta* world, const char* tone) {
  return GetColor(world ? world->worldColorString + tone : "");
}

}  // namespace game
