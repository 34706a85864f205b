#pragma once

namespace game {

// What analytics call the taming of animals.
struct CaptureAnimalConstants {
  static constexpr const char* EVENT_CAPTURE_ANIMAL = "Capture_Animal";
  static constexpr const char* SWRVE_EVENT_CAPTURE_ANIMAL = "Capture_Animal";
  static constexpr const char* APPFLYER_FIRST_BREEDING = "AF_First_Breeding";
};

}  // namespace game
