/*
 * Turns rgba pixels into PNG or JPEG bytes and back, all in memory, and spreads colours into clear
 * pixels. Encoding lends the pixels to a surface and saves it into a stream that grows a string.
 * Decoding first walks the pieces of the file to check their lengths and the size, and only then
 * lets SDL_image read it; the result is converted to one format and copied row by row.
 */
#include "engine/draw/Picture.h"

#include <SDL_image.h>

#include <algorithm>
#include <memory>
#include <string_view>

namespace engine {
namespace {

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

// The stream only points here, so a Sink must outlive it. After a seek, at may lie beyond the end;
// the next write fills the gap with zeros.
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
    // Writes may replace earlier bytes as well as add new ones: with 10 bytes and at 8, writing 4
    // replaces two and grows the string to 12.
    if (s->at + n > s->bytes.size()) s->bytes.resize(s->at + n);
    std::copy_n(static_cast<const char*>(data), n,
                s->bytes.begin() + static_cast<std::ptrdiff_t>(s->at));
    s->at += n;
    return count;
  };
  // Frees only the stream; the bytes stay in the Sink for Encode to return.
  rw->close = [](SDL_RWops* r) {
    SDL_FreeRW(r);
    return 0;
  };
  return rw;
}

// The surface borrows the pixels and does not free them. save must close the stream and return 0
// when it succeeds; any failure gives an empty string.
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

// ---- decoding. The picture library reads beyond the end of damaged bytes without noticing, some
// of them for ever, and makes room for whatever size they claim. So their outline is read first.

namespace {

// The caller makes sure that the bytes exist. The cast matters where char is signed: a byte above
// 127 would otherwise set all the higher bits. The bytes 0, 0, 1, 2 give 258.
uint32_t BigEndian(std::string_view bytes, size_t at, size_t length) {
  uint32_t n = 0;
  for (size_t i = at; i < at + length; ++i) n = n << 8 | static_cast<uint8_t>(bytes[i]);
  return n;
}
bool IsSize(uint32_t width, uint32_t height) {
  return width > 0 && height > 0 && width <= kLargestPicture && height <= kLargestPicture;
}

constexpr std::string_view kPng("\x89PNG\r\n\x1a\n"), kJpeg("\xff\xd8\xff");

// Pieces of a length, a name, the content and a check sum: IHDR with the size first, IEND last.
bool IsWholePng(std::string_view bytes) {
  // Four bytes each for length, name and check sum. As at never passes the end, the unsigned
  // subtractions below cannot wrap.
  constexpr size_t kFrame = 12;
  for (size_t at = kPng.size(); bytes.size() - at >= kFrame;) {
    const size_t length = BigEndian(bytes, at, 4);
    if (length > bytes.size() - at - kFrame) return false;
    const std::string_view name = bytes.substr(at + 4, 4);
    // The first piece must hold at least the width and height, four bytes each, right after its
    // name.
    if (at == kPng.size() && (name != "IHDR" || length < 8 ||
                              !IsSize(BigEndian(bytes, at + 8, 4), BigEndian(bytes, at + 12, 4))))
      return false;
    if (name == "IEND") return true;
    at += kFrame + length;
  }
  return false;
}

// Segments of a mark, a length and the content. One of them has the size; before it are no pixels.
bool IsJpegOfSize(std::string_view bytes) {
  // Enough to reach the size in a frame segment: mark 2, length 2, precision 1, height 2, width 2.
  // The height comes first.
  constexpr size_t kFrame = 9;
  for (size_t at = 2; bytes.size() - at >= kFrame;) {
    const uint32_t mark = BigEndian(bytes, at, 2);
    if (mark == 0xffff) {  // marks may have more of these before them
      ++at;
      continue;
    }
    // These marks begin a frame, except c4, c8 and cc, which lie in the same range but carry no
    // size.
    const bool isFrame =
        mark >= 0xffc0 && mark <= 0xffcf && mark != 0xffc4 && mark != 0xffc8 && mark != 0xffcc;
    if (isFrame) return IsSize(BigEndian(bytes, at + 7, 2), BigEndian(bytes, at + 5, 2));
    const size_t length = BigEndian(bytes, at + 2, 2);
    // The length counts its own two bytes but not the mark, so less than 2 is damage. A segment at
    // 2 with length 16 leads to the next at 20.
    if (mark < 0xffc0 || length < 2 || length > bytes.size() - at - 2) return false;
    at += 2 + length;
  }
  return false;
}

}  // namespace

std::optional<Picture> DecodePicture(const std::string& bytes) {
  const bool isPng = bytes.starts_with(kPng);
  if (!(isPng ? IsWholePng(bytes) : bytes.starts_with(kJpeg) && IsJpegOfSize(bytes)))
    return std::nullopt;
  SDL_RWops* rw = SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
  if (!rw) return std::nullopt;
  const Surface read(isPng ? IMG_LoadPNG_RW(rw) : IMG_LoadJPG_RW(rw), SDL_FreeSurface);
  // The loaders leave the stream open, so it is closed here whether or not they succeeded.
  SDL_RWclose(rw);
  if (!read) return std::nullopt;
  const Surface plain(SDL_ConvertSurfaceFormat(read.get(), SDL_PIXELFORMAT_RGBA32, 0),
                      SDL_FreeSurface);
  if (!plain) return std::nullopt;
  Picture p;
  p.width = plain->w;
  p.height = plain->h;
  p.rgba.resize(static_cast<size_t>(p.width) * static_cast<size_t>(p.height) * 4);
  // A row of the surface may be padded, so pitch can exceed width * 4 and rows are copied singly.
  for (int y = 0; y < p.height; ++y)
    std::copy_n(
        static_cast<const uint8_t*>(plain->pixels) + static_cast<ptrdiff_t>(y) * plain->pitch,
        p.width * 4, p.rgba.begin() + static_cast<std::ptrdiff_t>(y) * p.width * 4);
  return p;
}

// Each round reaches one pixel further from those with any alpha. Only colours change; alpha stays
// 0, so the picture looks the same unstretched.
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
        const uint8_t* k = &known[at(x, y) / 4];
        if (*k) continue;
        // Away from the border all eight neighbours exist and one quick test skips pixels with
        // none known; at the border the loop below checks each.
        const bool inner = x > 0 && y > 0 && x + 1 < width && y + 1 < height;
        if (inner && !(k[-1] | k[1] | k[-width - 1] | k[-width] | k[-width + 1] | k[width - 1] |
                       k[width] | k[width + 1]))
          continue;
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
    // Marked only after the round. Otherwise colours found in this round would feed later pixels
    // and run right and down in one sweep.
    for (const size_t i : found) known[i] = 1;
  }
}

}  // namespace engine
