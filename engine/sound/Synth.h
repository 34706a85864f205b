#pragma once
#include <atomic>
#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "engine/sound/Recipe.h"

namespace engine {

constexpr int kSampleRate = 44100;

using Recipes = std::map<std::string, Recipe>;

struct SynthNote {
  float pitch = 1;   // factor
  float length = 0;  // seconds for tones that last as long as the note
  int take = 0;      // no animal calls twice the same: others differ a little in course and noise
};

// Makes samples from recipes. Slow: runs in a worker thread, and takes no chance from the game.
class Synth {
 public:
  using Note = SynthNote;
  // The recipe with all that it takes over from others.
  static Recipe Resolve(const Recipes& recipes, const std::string& name);
  // Seconds, known without rendering.
  static float Length(const Recipe& recipe, const Note& note = {});
  // Mono, evenly loud, never above full scale. The high pass thins it out; 0 leaves it.
  static std::vector<float> Render(const Recipe& recipe, const Note& note = {}, float highPass = 0);
};

// Loudest moment as the ear takes it on a small speaker: root mean square over 50 ms without the
// bass.
float Loudness(const std::vector<float>& samples, int channels = 1);
float Peak(const std::vector<float>& samples);
float FromDecibels(float db);  // -80 and less is silence
float ToDecibels(float factor);

// Reverberation of a small bright hall.
class Room {
 public:
  Room();
  void Process(float in, float& left, float& right);

 private:
  static constexpr int kLines = 8;
  std::vector<float> lines_[kLines];
  size_t at_[kLines] = {};
  float damped_[kLines] = {};
};

}  // namespace engine
