#pragma once
#include <string>
#include <vector>

#include "engine/core/Curve.h"
#include "engine/core/Names.h"
#include "game/core/Singleton.h"

namespace game {

NAMED_ENUM(HopType, GameDefault, ZooDefault, GameBig, ZooBig, GameFlying, ZooFlying)

// How a baby hops.
struct Hop {
  std::string name;
  Curve curve;      // height in metres over one hop
  Curve squish;     // part of its height over one hop
  float speed = 1;  // hops a second
  float lean = 0;   // degrees for each degree that it turns in a frame
};
RECORD(Hop, name, curve, squish, speed, lean)

class HopManager : public Singleton<HopManager> {
  COMPONENT(HopManager, Singleton<HopManager>)
 public:
  std::vector<Hop> hop;  // by HopType
};

}  // namespace game
