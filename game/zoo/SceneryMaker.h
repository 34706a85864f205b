#pragma once
#include <string>

#include "engine/core/Json.h"
#include "game/Game.h"

namespace game {

// Puts things of assets/zoo together into one model, each in its place, in the colours of a world.
class SceneryMaker {
 public:
  static const Json& Table(const std::string& name);  // "props": zoo/props.table.json

  // `row` may bring an "accent" and "colors" of its own.
  SceneryMaker(std::string world, const Json& row);

  struct Spot {
    float x = 0, z = 0, yaw = 0, scale = 1;
  };
  SceneryMaker& Add(const std::string& thing, Spot at) { return AddShapes(Shapes(thing), at); }
  SceneryMaker& AddShapes(const Json& shapes, Spot at, float y = 0);
  // All since the last call, as the components of an object template.
  Json TakeComponents();

 private:
  Json Shapes(const std::string& thing) const;
  std::string world_;
  Json palette_, joints_ = Json::object();
};

}  // namespace game
