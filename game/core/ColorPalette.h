#pragma once
#include <string>
#include <unordered_map>
#include <vector>

#include "game/core/Singleton.h"
#include "game/run/Area.h"

namespace game {

class WorldMeta;

struct ColorDef {
  std::string name;
  Color color;
};
RECORD(ColorDef, name, color)

// The named colours of the game: of worlds, screens and effects.
class ColorPalette : public Singleton<ColorPalette> {
  COMPONENT(ColorPalette, Singleton<ColorPalette>)
 public:
  void BuildPalette();
  Color GetColor(const std::string& name);  // white for a name it lacks

  // Each world has all three, by its worldColorString.
  Color GetWorldColor(const WorldMeta* world) { return WorldColor(world, ""); }
  Color GetWorldColorDark(const WorldMeta* world) { return WorldColor(world, "Dark"); }
  Color GetWorldColorGround(const WorldMeta* world) { return WorldColor(world, "Ground"); }
  Color GetWorldColor(Area area) { return GetWorldColor(WorldOf(area)); }
  Color GetWorldColorDark(Area area) { return GetWorldColorDark(WorldOf(area)); }
  Color GetWorldColorGround(Area area) { return GetWorldColorGround(WorldOf(area)); }

 protected:
  void OnCreate() override { BuildPalette(); }

 private:
  static const WorldMeta* WorldOf(Area area);
  Color WorldColor(const WorldMeta* world, const char* tone);

  std::vector<ColorDef> colors;
  std::unordered_map<std::string, Color> colorDict;
};

}  // namespace game
