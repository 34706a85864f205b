#pragma once
#include <fstream>
#include <map>
#include <string>
#include <vector>

#include "engine/sound/WaveFile.h"

namespace engine {

// Writes down what the speaker plays into memory, and beside it which event was heard when, for how
// long and how loud at most.
class SoundTape {
 public:
  bool Open(const std::string& file);
  void Record(float seconds);  // once a frame
  ~SoundTape();

 private:
  struct Heard {
    std::string event, on;
    double from, to;      // seconds
    float volume, pitch;  // factors
  };
  WaveFile wave_;
  std::ofstream list_;
  std::vector<Heard> heard_;
  std::map<int, size_t> places_;  // in that list, by the number of the sound
  std::string mix_;
  double time_ = 0, written_ = 0;  // seconds
};

}  // namespace engine
