/*
 * Makes, fills, reads and caches textures. Callers count rows from the top and the graphics
 * library from the bottom, so each transfer turns both the rows and their position round. Without
 * graphics a texture still has its size and state but no id, and reads give zeros. Load shares
 * textures by path until DropUnused. Functions that bind a framebuffer put the one from Graphics
 * back afterwards.
 */
#include "engine/draw/Texture.h"

#include <epoxy/gl.h>

#include <algorithm>
#include <map>

#include "engine/core/Assets.h"
#include "engine/core/Log.h"
#include "engine/draw/Graphics.h"
#include "engine/draw/SpriteRecipe.h"

namespace engine {
namespace {

std::map<std::string, TextureRef>& Textures() {
  static std::map<std::string, TextureRef> cache;
  return cache;
}

// One counter for all textures, so that a state tells both which texture it is and which contents
// it has.
uint64_t lastState = 0;

}  // namespace

void Texture::Make(int width, int height, int bytes, Wrap wrap) {
  width_ = width;
  height_ = height;
  bytes_ = bytes;
  state_ = ++lastState;
  // Size and state are already set here, so they can be asked for without graphics. The id stays
  // 0, which the other methods take as nothing to work on.
  if (!Graphics::available() || width <= 0 || height <= 0) return;
  glGenTextures(1, &id_);
  glBindTexture(GL_TEXTURE_2D, id_);
  const GLint edge = wrap == Wrap::Repeat ? GL_REPEAT : GL_CLAMP_TO_EDGE;
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, edge);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, edge);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
  if (bytes == 4) {
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, width, height, 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
  } else {
    // Red, green and blue read as one and alpha comes from the single stored byte, so a shader
    // sees white of varying clearness.
    constexpr GLint kWhite[] = {GL_ONE, GL_ONE, GL_ONE, GL_RED};
    glTexParameteriv(GL_TEXTURE_2D, GL_TEXTURE_SWIZZLE_RGBA, kWhite);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_R8, width, height, 0, GL_RED, GL_UNSIGNED_BYTE, nullptr);
  }
}

std::shared_ptr<Texture> Texture::FromPixels(int width, int height, const uint8_t* rgba,
                                             Wrap wrap) {
  auto t = std::make_shared<Texture>();
  t->Make(width, height, 4, wrap);
  // Without pixels only the room is made, and its contents are undefined until an Update.
  if (rgba) t->Update(0, 0, width, height, rgba);
  return t;
}

std::shared_ptr<Texture> Texture::FromCoverage(int width, int height, const uint8_t* coverage) {
  auto t = std::make_shared<Texture>();
  t->Make(width, height, 1, Wrap::Clamp);
  t->Update(0, 0, width, height, coverage);
  return t;
}

std::shared_ptr<Texture> Texture::FromImageBytes(const std::string& bytes) {
  const auto picture = DecodePicture(bytes);
  return picture ? FromPixels(picture->width, picture->height, picture->rgba.data()) : nullptr;
}

std::shared_ptr<Texture> Texture::Load(const std::string& path) {
  // Only successes are kept: a missing or broken picture is looked for again at each call.
  if (const auto it = Textures().find(path); it != Textures().end()) return it->second;
  TextureRef t;
  // A recipe goes before a picture file of the same path.
  if (const auto recipe = SpriteRecipe::Load(path)) {
    Picture p{static_cast<int>(recipe->size.x), static_cast<int>(recipe->size.y), {}};
    if (Graphics::available()) p = recipe->Draw();  // else its size is all that can be asked for
    t = FromPixels(p.width, p.height, p.empty() ? nullptr : p.rgba.data(),
                   recipe->repeat ? Wrap::Repeat : Wrap::Clamp);
  } else {
    const std::string file = Assets::FindFile(path, {".png", ".jpg", ".jpeg", ""});
    const auto bytes = file.empty() ? std::nullopt : Assets::ReadFile(file);
    if (!bytes) return nullptr;
    t = FromImageBytes(*bytes);
    if (!t) {
      Log::Error("{}: this is no PNG or JPEG picture", path);
      return nullptr;
    }
  }
  t->name = path;
  Textures()[path] = t;
  return t;
}

void Texture::DropUnused() {
  // A count of one means that the cache itself is the last holder.
  std::erase_if(Textures(), [](const auto& entry) { return entry.second.use_count() == 1; });
}

std::shared_ptr<Texture> Texture::MakeTarget(int width, int height) {
  auto t = std::make_shared<Texture>();
  t->width_ = width;
  t->height_ = height;
  t->state_ = ++lastState;
  // As in Make, the size is kept even if nothing can be drawn.
  if (!Graphics::available() || width <= 0 || height <= 0) return t;
  glGenTextures(1, &t->id_);
  glBindTexture(GL_TEXTURE_2D, t->id_);
  for (const GLenum wrap : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T})
    glTexParameteri(GL_TEXTURE_2D, wrap, GL_CLAMP_TO_EDGE);
  for (const GLenum filter : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER})
    glTexParameteri(GL_TEXTURE_2D, filter, GL_LINEAR);
  // The order that windows have: copying from one to the other moves plain bytes.
  glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, width, height, 0, GL_BGRA, GL_UNSIGNED_INT_8_8_8_8_REV,
               nullptr);
  // The depth and stencil buffer is never read back as a picture, so a renderbuffer does.
  glGenRenderbuffers(1, &t->depth_);
  glBindRenderbuffer(GL_RENDERBUFFER, t->depth_);
  glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH24_STENCIL8, width, height);
  glGenFramebuffers(1, &t->framebuffer_);
  glBindFramebuffer(GL_FRAMEBUFFER, t->framebuffer_);
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, t->id_, 0);
  glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_RENDERBUFFER,
                            t->depth_);
  if (glCheckFramebufferStatus(GL_FRAMEBUFFER) != GL_FRAMEBUFFER_COMPLETE)
    Log::Error("A picture of {} x {} cannot be drawn into", width, height);
  // New storage has undefined contents; this makes the target fully clear before anything is
  // drawn.
  glClearColor(0, 0, 0, 0);
  glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
  glBindFramebuffer(GL_FRAMEBUFFER, Graphics::framebuffer());
  return t;
}

Texture::~Texture() {
  // Without graphics there is nothing left to call, so the names are simply dropped.
  if (!Graphics::available()) return;
  if (framebuffer_) glDeleteFramebuffers(1, &framebuffer_);
  if (depth_) glDeleteRenderbuffers(1, &depth_);
  if (id_) glDeleteTextures(1, &id_);
}

// The graphics library begins with the lowest row.

static void TurnRound(std::vector<uint8_t>& rows, std::ptrdiff_t stride) {
  // Swaps rows from both ends inwards; with 5 rows two pairs change places and the middle one
  // stays. The stride must be above zero or the loop would not end, which holds because only
  // textures with a width get an id or a framebuffer.
  for (auto low = rows.begin(), high = rows.end(); high - low >= 2 * stride; low += stride) {
    high -= stride;
    std::swap_ranges(low, low + stride, high);
  }
}

std::vector<uint8_t> Texture::ReadRows(int from, int count) const {
  const std::ptrdiff_t stride = std::ptrdiff_t{width_} * 4;
  std::vector<uint8_t> rows(static_cast<size_t>(stride * count));
  // What is no target gives zeros of the full length, so callers can index the result either way.
  if (!framebuffer_ || !Graphics::available()) return rows;
  glBindFramebuffer(GL_READ_FRAMEBUFFER, framebuffer_);
  // The lowest row wanted comes first: of 100 rows, 20 from row 10 begin at 100 - 10 - 20 = 70
  // from below.
  glReadPixels(0, height_ - from - count, width_, count, GL_RGBA, GL_UNSIGNED_BYTE, rows.data());
  glBindFramebuffer(GL_READ_FRAMEBUFFER, Graphics::framebuffer());
  TurnRound(rows, stride);
  return rows;
}

std::vector<uint8_t> Texture::ReadPixels() const {
  // Targets are read through their framebuffer. A texture without an id also goes this way, for
  // the zeros.
  if (framebuffer_ || !id_ || !Graphics::available()) return ReadRows(0, height_);
  // Four bytes for each pixel whatever bytes_ says, since RGBA is asked for below.
  const std::ptrdiff_t stride = std::ptrdiff_t{width_} * 4;
  std::vector<uint8_t> rows(static_cast<size_t>(stride * height_));
  glBindTexture(GL_TEXTURE_2D, id_);
  glGetTexImage(GL_TEXTURE_2D, 0, GL_RGBA, GL_UNSIGNED_BYTE, rows.data());
  TurnRound(rows, stride);
  return rows;
}

void Texture::Update(int x, int y, int width, int height, const uint8_t* pixels) {
  if (!id_ || !Graphics::available()) return;
  // Whoever remembers the old state can tell from this that the contents changed.
  state_ = ++lastState;
  glBindTexture(GL_TEXTURE_2D, id_);
  // A few rows at a time: turning a large picture round at once would take its size again.
  constexpr size_t kAtOnce = 1 << 16;
  // Kept between calls, so that repeated updates need no new memory.
  static std::vector<uint8_t> rows;
  const size_t stride = static_cast<size_t>(width) * static_cast<size_t>(bytes_);
  // A row of 1024 rgba pixels has 4096 bytes, so 16 go at once. A row longer than kAtOnce still
  // goes alone.
  const int most = std::max(1, static_cast<int>(kAtOnce / std::max<size_t>(stride, 1)));
  for (int done = 0; done < height;) {
    const int n = std::min(most, height - done);
    rows.resize(stride * static_cast<size_t>(n));
    for (int i = 0; i < n; ++i)
      std::copy_n(pixels + stride * static_cast<size_t>(done + i), stride,
                  rows.data() + stride * static_cast<size_t>(n - 1 - i));
    // Counted before the upload, because a batch is placed by its lowest row. For 20 rows at the
    // top of a texture 100 high, 16 go to 84 and the other 4 to 80.
    done += n;
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, height_ - y - done, width, n,
                    bytes_ == 4 ? GL_RGBA : GL_RED, GL_UNSIGNED_BYTE, rows.data());
  }
}

void Field<TextureRef>::Read(TextureRef& v, const Json& j, const ReadContext& context) {
  std::string path;
  Field<std::string>::Read(path, j, context);
  // An empty path leaves the value as it was, while a path that cannot be loaded makes it null and
  // reports an error.
  if (path.empty()) return;
  v = Texture::Load(path);
  if (!v) context.Error("there is no picture \"" + path + "\"");
}

}  // namespace engine
