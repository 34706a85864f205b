#pragma once
// Every header of the game begins here: the engine's names are the game's own.
namespace engine {
class Component;
class SceneObject;
class Transform;
class RectTransform;
}  // namespace engine

namespace game {
using namespace engine;
}
