#pragma once
#include <string>
#include <unordered_map>
#include <vector>

#include "game/core/Singleton.h"

namespace game {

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

  // Of a world, by its worldColorString; each world has all three.
  Color GetWorldColor(const std::string& world) { return GetColor(world); }
  Color GetWorldColorDark(const std::string& world) { return GetColor(world + "Dark"); }
  Color GetWorldColorGround(const std::string& world) { return GetColor(world + "Ground"); }

 protected:
  void OnCreate() override { BuildPalette(); }

 private:
  std::vector<ColorDef> colors;
  std::unordered_map<std::string, Color> colorDict;
};

}  // namespace game
