#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace engine {

// Pixels in memory: rgba, the top row first.
struct Picture {
  int width = 0, height = 0;
  std::vector<uint8_t> rgba;

  bool empty() const { return rgba.empty(); }
  // Gives clear pixels the colour of their neighbours, so that edges stay clean when stretched.
  void SpreadEdges(int times = 2);
};

std::string EncodePng(int width, int height, const uint8_t* rgba);  // empty when it fails
std::string EncodeJpeg(int width, int height, const uint8_t* rgba, int quality);  // 0 to 100
inline std::string EncodePng(const Picture& p) {
  return EncodePng(p.width, p.height, p.rgba.data());
}
inline std::string EncodeJpeg(const Picture& p, int quality) {
  return EncodeJpeg(p.width, p.height, p.rgba.data(), quality);
}
// Of a PNG or JPEG; none when it is damaged, or larger than this on a side. Phones draw no larger.
constexpr uint32_t kLargestPicture = 4096;
std::optional<Picture> DecodePicture(const std::string& bytes);

}  // namespace engine
