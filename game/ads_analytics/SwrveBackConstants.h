#pragma once

namespace game {

// What analytics call the way back from a photo.
struct SwrveBackConstants {
  static constexpr const char* EVENT_BACK = "back";
  static constexpr const char* PK_GO_BACK = "go_back";
};

}  // namespace game
