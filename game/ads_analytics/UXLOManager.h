#pragma once

namespace game {

// The client of the service that recommends offers.
struct UXLOManager {
  static void Init();
};

}  // namespace game
