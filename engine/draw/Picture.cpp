#include "engine/draw/Picture.h"

#include <SDL_image.h>

#include <algorithm>
#include <memory>

namespace engine {
namespace {

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

struct Sink {
  std::string bytes;
  size_t at = 0;
};

Sink* Of(SDL_RWops* r) { return static_cast<Sink*>(r->hidden.unknown.data1); }

// A stream that grows, for the encoders.
SDL_RWops* OpenSink(Sink& sink) {
  SDL_RWops* rw = SDL_AllocRW();
  if (!rw) return nullptr;
  rw->type = SDL_RWOPS_UNKNOWN;
  rw->hidden.unknown.data1 = &sink;
  rw->size = [](SDL_RWops* r) { return static_cast<Sint64>(Of(r)->bytes.size()); };
  rw->seek = [](SDL_RWops* r, Sint64 offset, int whence) {
    Sink* s = Of(r);
    const Sint64 base = whence == RW_SEEK_SET   ? 0
                        : whence == RW_SEEK_CUR ? static_cast<Sint64>(s->at)
                                                : static_cast<Sint64>(s->bytes.size());
    s->at = static_cast<size_t>(std::max<Sint64>(0, base + offset));
    return static_cast<Sint64>(s->at);
  };
  rw->read = [](SDL_RWops*, void*, size_t, size_t) { return size_t{0}; };
  rw->write = [](SDL_RWops* r, const void* data, size_t size, size_t count) {
    Sink* s = Of(r);
    const size_t n = size * count;
    if (s->at + n > s->bytes.size()) s->bytes.resize(s->at + n);
    std::copy_n(static_cast<const char*>(data), n,
                s->bytes.begin() + static_cast<std::ptrdiff_t>(s->at));
    s->at += n;
    return count;
  };
  rw->close = [](SDL_RWops* r) {
    SDL_FreeRW(r);
    return 0;
  };
  return rw;
}

template <class Save>
std::string Encode(int width, int height, const uint8_t* rgba, Save save) {
  if (width <= 0 || height <= 0 || !rgba) return {};
  const Surface surface(
      SDL_CreateRGBSurfaceWithFormatFrom(const_cast<uint8_t*>(rgba), width, height, 32, width * 4,
                                         SDL_PIXELFORMAT_RGBA32),
      SDL_FreeSurface);
  Sink sink;
  SDL_RWops* rw = surface ? OpenSink(sink) : nullptr;
  if (!rw || save(surface.get(), rw) != 0) return {};
  return std::move(sink.bytes);
}

}  // namespace

std::string EncodePng(int width, int height, const uint8_t* rgba) {
  return Encode(width, height, rgba,
                [](SDL_Surface* s, SDL_RWops* rw) { return IMG_SavePNG_RW(s, rw, 1); });
}

std::string EncodeJpeg(int width, int height, const uint8_t* rgba, int quality) {
  return Encode(width, height, rgba, [&](SDL_Surface* s, SDL_RWops* rw) {
    return IMG_SaveJPG_RW(s, rw, 1, std::clamp(quality, 0, 100));
  });
}

std::optional<Picture> DecodePicture(const std::string& bytes) {
  SDL_RWops* rw = SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
  if (!rw) return std::nullopt;
  const Surface read(IMG_Load_RW(rw, 1), SDL_FreeSurface);
  if (!read) return std::nullopt;
  const Surface plain(SDL_ConvertSurfaceFormat(read.get(), SDL_PIXELFORMAT_RGBA32, 0),
                      SDL_FreeSurface);
  if (!plain) return std::nullopt;
  Picture p;
  p.width = plain->w;
  p.height = plain->h;
  p.rgba.resize(static_cast<size_t>(p.width) * static_cast<size_t>(p.height) * 4);
  for (int y = 0; y < p.height; ++y)
    std::copy_n(
        static_cast<const uint8_t*>(plain->pixels) + static_cast<ptrdiff_t>(y) * plain->pitch,
        p.width * 4, p.rgba.begin() + static_cast<std::ptrdiff_t>(y) * p.width * 4);
  return p;
}

void Picture::SpreadEdges(int times) {
  const auto at = [&](int x, int y) {
    return (static_cast<size_t>(y) * static_cast<size_t>(width) + static_cast<size_t>(x)) * 4;
  };
  std::vector<uint8_t> known(static_cast<size_t>(width) * static_cast<size_t>(height));
  for (size_t i = 0; i < known.size(); ++i) known[i] = rgba[i * 4 + 3] > 0;
  std::vector<size_t> found;
  for (int round = 0; round < times; ++round) {
    found.clear();
    for (int y = 0; y < height; ++y)
      for (int x = 0; x < width; ++x) {
        if (known[at(x, y) / 4]) continue;
        int sum[3] = {0, 0, 0}, n = 0;
        for (int dy = -1; dy <= 1; ++dy)
          for (int dx = -1; dx <= 1; ++dx) {
            const int nx = x + dx, ny = y + dy;
            if (nx < 0 || ny < 0 || nx >= width || ny >= height || !known[at(nx, ny) / 4]) continue;
            ++n;
            for (size_t c = 0; c < 3; ++c) sum[c] += rgba[at(nx, ny) + c];
          }
        if (n == 0) continue;
        for (size_t c = 0; c < 3; ++c) rgba[at(x, y) + c] = static_cast<uint8_t>(sum[c] / n);
        found.push_back(at(x, y) / 4);
      }
    for (const size_t i : found) known[i] = 1;
  }
}

}  // namespace engine
