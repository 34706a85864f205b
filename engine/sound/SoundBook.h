#pragma once
#include <map>
#include <string>
#include <vector>

#include "engine/sound/SoundEvent.h"
#include "engine/sound/Synth.h"

namespace engine {

// Everything below assets/sound that says what sounds and how.
struct SoundBook {
  std::map<std::string, SoundEvent> events;
  Recipes recipes;
  std::map<std::string, Tune> tunes;

  void Load();
  std::vector<std::string> Check() const;
};

}  // namespace engine
