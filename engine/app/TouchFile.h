#pragma once
#include <cstdio>
#include <string>
#include <vector>

#include "engine/app/Input.h"

namespace engine {

// Touches as text, to play them again: "seconds finger phase x y" a line, in pixels from the lower
// left, such as "2.5 0 Began 360 200"; "2.5 0 Tap 360 200" is a whole touch for who writes them by
// hand. "seconds key Escape" is a key that was pressed. Before them may stand what the game started
// with: "size 720 1280", "seed 5", "utc 1700000000".
class TouchFile {
 public:
  struct Start {
    int width = 0, height = 0;
    uint64_t seed = 0;
    int64_t utc = 0;
  };

  ~TouchFile();
  // Both answer with a sentence that says what is wrong, or with nothing.
  std::string Open(const std::string& file);
  std::string Create(const std::string& file, const Start& start);
  const Start& start() const { return start_; }
  void Feed(double time);  // hands over what is due
  void Write(double time, int finger, TouchPhase phase, Vec2 position);
  void WriteKey(double time, const std::string& key);

 private:
  struct Entry {
    double time;
    int finger;  // -1: a key
    TouchPhase phase;
    Vec2 position;
    std::string key;
  };
  Start start_;
  std::vector<Entry> entries_;
  size_t next_ = 0;
  std::FILE* file_ = nullptr;
};

}  // namespace engine
