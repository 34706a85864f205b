#pragma once
#include <nlohmann/json.hpp>

// A way between two walls, in place of a course.
inline nlohmann::json StraightWay() {
  using Json = nlohmann::json;
  const auto wall = [](const char* name, float x, float mirrored) -> Json {
    return {{"name", name},
            {"layer", "SideObstacle"},
            {"position", {x, 0, 300}},
            {"scale", {mirrored, 1, 1}},
            {"components",
             {{"BoxCollider", {{"size", {2, 20, 800}}}}, {"Obstacle", {{"isLevelEdge", true}}}}}};
  };
  return {{"name", "Way"},
          {"components", {{"LevelSpawner", {{"enabled", false}}}}},
          {"children", {wall("Left", -12, 1), wall("Right", 12, -1)}}};
}
