#pragma once

namespace game {

// How far players come.
struct SwrveProgressConstants {
  static constexpr const char* PROGRESS_HABITAT_REGULAR = "progress.habitat.regular";
  static constexpr const char* PROGRESS_HABITAT_SPACE = "progress.habitat.space";
  static constexpr const char* PROGRESS_ANIMAL_SKINS_REGULAR = "progress.animal.skins.regular";
  static constexpr const char* PROGRESS_ANIMAL_SKINS_SPACE = "progress.animal.skins.space";
  static constexpr const char* HABITAT_LEVEL = "habitat_level";
  static constexpr const char* BREED_SKIN = "breed_skin";
};

}  // namespace game
