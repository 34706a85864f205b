#pragma once
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Fields.h"
#include "engine/core/Makers.h"
#include "engine/draw/Picture.h"

namespace engine {

NAMED_ENUM(SpriteShape, Box, Circle, Ring, Pie, Star, Polygon, Line, Arrow, Heart, Drop, Check,
           Cross, Gear, Group, Model)
// Over what is there, behind it, only where something is, or taking away what is there.
NAMED_ENUM(SpriteMode, Over, Behind, Inside, Cut)

// A picture written as text, "*.sprite.json": shapes laid over each other. README.md in this folder
// shows all that a recipe can say.
class SpriteRecipe {
 public:
  struct Effect {  // a shadow, or light and shade along the inside of an edge
    Vec2 offset{0};
    float blur = 0, grow = 0;
    Color color{0, 0, 0, 0.3f};
  };
  struct Layer {
    SpriteShape shape = SpriteShape::Box;
    SpriteMode mode = SpriteMode::Over;
    Vec2 at{0}, size{0};
    float scale = 1, turn = 0, opacity = 1, soft = 0;
    float width = 4, from = 0, to = 360, inner = 0.5f;
    Vec4 corner{0};  // upper left, upper right, lower right, lower left
    int points = 5, copies = 1;
    bool closed = false, smooth = false, mirror = false, flip = false, radial = false;
    std::vector<Vec2> path;
    std::vector<Color> fill;
    float direction = 0;  // degrees from downwards, clockwise
    Color outlineColor;
    float outline = 0;
    std::optional<Effect> shadow;
    std::vector<Effect> inside;
    std::string model;  // or an object template, drawn as it stands
    Vec2 view{12, 35};  // degrees that it is seen from above, and that it is turned
    std::vector<Layer> layers;
  };

  static std::optional<SpriteRecipe> Load(const std::string& path);  // none if there is no recipe
  // Makes recipes for all paths that begin with a prefix, from rows of a table for example.
  static void AddMaker(const std::string& prefix, Makers::Maker maker);
  static SpriteRecipe Read(const Json& data, const std::string& name);
  Picture Draw() const;

  std::string name;
  Vec2 size{64};        // in units of the canvas
  Vec4 border{0};       // left, bottom, right, top: what does not stretch
  float detail = 1;     // pixels for one unit
  bool repeat = false;  // as a texture it goes on beyond its edges
  std::vector<Layer> layers;
};

}  // namespace engine
