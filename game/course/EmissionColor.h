#pragma once
#include <vector>

#include "engine/draw/Renderer.h"
#include "game/Game.h"

namespace game {

// Lets a movement colour and light up all that hangs below its object.
class EmissionColor : public Component {
  COMPONENT(EmissionColor, Component)
 public:
  bool updatingColors = false;  // switched by the movement
  Color mainColor = Color::White(), mainColorDefault = Color::White();
  Color emissionColor = Color::Black();
  bool emissionReset = true;

 protected:
  void OnCreate() override;
  void OnLateUpdate() override;

 private:
  void Paint(Color main, Color emission);
  std::vector<Ref<Renderer>> renderers;
};

}  // namespace game
