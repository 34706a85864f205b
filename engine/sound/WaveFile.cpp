#include "engine/sound/WaveFile.h"

#include <cstdint>

#include "engine/sound/Synth.h"

namespace engine {

bool WaveFile::Open(const std::string& file, int channels) {
  Close();
  out_.open(file, std::ios::binary);
  channels_ = static_cast<unsigned>(channels);
  bytes_ = 0;
  WriteHead();
  return out_.good();
}

void WaveFile::WriteHead() {
  constexpr unsigned kBytes = sizeof(float);
  const auto put = [&](auto value) {
    out_.write(reinterpret_cast<const char*>(&value), sizeof value);
  };
  out_.seekp(0);
  out_ << "RIFF";
  put(uint32_t{36 + bytes_});
  out_ << "WAVEfmt ";
  put(uint32_t{16});
  put(uint16_t{3});  // floating point
  put(static_cast<uint16_t>(channels_));
  put(uint32_t{kSampleRate});
  put(uint32_t{kSampleRate * channels_ * kBytes});
  put(static_cast<uint16_t>(channels_ * kBytes));
  put(uint16_t{8 * kBytes});
  out_ << "data";
  put(uint32_t{bytes_});
}

void WaveFile::Add(const std::vector<float>& samples) {
  const auto size = static_cast<unsigned>(samples.size() * sizeof(float));
  out_.write(reinterpret_cast<const char*>(samples.data()), size);
  bytes_ += size;
}

void WaveFile::Close() {
  if (!out_.is_open()) return;
  WriteHead();
  out_.close();
}

}  // namespace engine
