#pragma once
#include "game/core/Singleton.h"

namespace game {

// Tilts its object with the device, or with the pointer.
class GyroOffset : public Singleton<GyroOffset> {
  COMPONENT(GyroOffset, Singleton<GyroOffset>)
 public:
  bool active = false;
  bool flip = false;  // the two tilts change places
  bool mouse = true;  // the pointer's place counts, in pixels as if they were degrees

 protected:
  void OnStart() override { Tilt(); }
  void OnUpdate() override { Tilt(); }

 private:
  void Tilt();

  float tiltMaximum = 5;  // degrees
};

}  // namespace game
