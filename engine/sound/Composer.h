#pragma once
#include <atomic>
#include <string>
#include <vector>

#include "engine/sound/Synth.h"

namespace engine {

// Plays a tune's tracks into samples.
class Composer {
 public:
  enum Part { kIntro, kLoop, kOutro, kParts };
  struct Stem {                  // one layer of one part
    std::vector<float> samples;  // stereo
  };
  struct Score {
    std::vector<std::string> layers;
    std::vector<Stem> parts[kParts];  // a stem for each layer; none for a part that the tune lacks
  };
  static std::vector<std::string> Layers(const Tune& tune);
  static int Bars(const Tune& tune, Part part);
  static constexpr float kOutroRing = 1.5f;  // seconds that an outro is heard after its last bar
  // Seconds after which the part repeats or leads on, or has rung out.
  static float Length(const Tune& tune, Part part);
  static float BeatLength(const Tune& tune) { return 60 / tune.tempo; }
  // Gives up and returns nothing when `stop` becomes true.
  static Score Play(const Tune& tune, const Recipes& recipes, const std::atomic<bool>& stop);
  // What is wrong with the writing.
  static std::vector<std::string> Check(const Tune& tune, const Recipes& recipes);
};

}  // namespace engine
