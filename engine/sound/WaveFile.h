#pragma once
#include <fstream>
#include <string>
#include <vector>

namespace engine {

// A wave file that can be listened to while it grows.
class WaveFile {
 public:
  bool Open(const std::string& file, int channels);
  void Add(const std::vector<float>& samples);  // what is above full scale stays visible
  void Close();                                 // else the length is missing
  ~WaveFile() { Close(); }

 private:
  void WriteHead();
  std::ofstream out_;
  unsigned channels_ = 1, bytes_ = 0;
};

}  // namespace engine
