#pragma once

namespace game {

// What analytics call a step of the node progression.
struct SwrveNPSAnalyticConstants {
  static constexpr const char* EVENT_NPS_UPGRADE = "nps.upgrade";
  static constexpr const char* NODE_LEVEL = "node_level";
};

}  // namespace game
