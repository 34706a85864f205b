#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Fields.h"

namespace engine {

// Pixels on the graphics side. Made from a file, from bytes, or as the target of a camera.
class Texture {
 public:
  enum class Wrap { Clamp, Repeat };
  // A picture or a ".sprite.json" below assets/; null if missing.
  static std::shared_ptr<Texture> Load(const std::string& path);
  static std::shared_ptr<Texture> FromImageBytes(const std::string& bytes);  // null if not an image
  static std::shared_ptr<Texture> FromPixels(int width, int height, const uint8_t* rgba,
                                             Wrap wrap = Wrap::Clamp);
  // White, only more or less clear: one byte for each pixel, in Update too.
  static std::shared_ptr<Texture> FromCoverage(int width, int height, const uint8_t* coverage);
  static std::shared_ptr<Texture> MakeTarget(int width, int height);  // a camera can draw into it
  ~Texture();

  int width() const { return width_; }
  int height() const { return height_; }
  unsigned id() const { return id_; }  // the graphics library's name
  unsigned framebuffer() const { return framebuffer_; }
  // Another one after each update; no other texture ever has it.
  uint64_t state() const { return state_; }
  std::vector<uint8_t> ReadPixels() const;  // rgba, the top row first
  // Some rows of what a camera drew into it: all of a large one take megabytes.
  std::vector<uint8_t> ReadRows(int from, int count) const;
  // x, y: the upper left corner of the part.
  void Update(int x, int y, int width, int height, const uint8_t* pixels);
  static void DropUnused();  // forgets the loaded ones that nothing holds
  std::string name;

 private:
  void Make(int width, int height, int bytes, Wrap wrap);
  int width_ = 0, height_ = 0;
  int bytes_ = 4;  // for each pixel
  unsigned id_ = 0, framebuffer_ = 0, depth_ = 0;
  uint64_t state_ = 0;
};

class SpriteRecipe;
struct Picture;

// A picture for the canvas: part of a texture, with borders that do not stretch.
class Sprite : public std::enable_shared_from_this<Sprite> {
 public:
  // A picture below assets/, or one drawn from a ".sprite.json" recipe or a model. Null if missing.
  static std::shared_ptr<Sprite> Load(const std::string& path);
  static std::shared_ptr<Sprite> Make(std::shared_ptr<Texture> texture, Rect uv = {0, 0, 1, 1},
                                      Vec4 border = Vec4(0));
  static void DropUnused();
  // For a moment in which nothing is seen, as behind a loading screen: the pictures drawn from
  // recipes leave the graphics side. One that is asked for again is there at once.
  static void PackAll();
  Sprite();
  ~Sprite();

  // A recipe is drawn when its picture is first asked for: most screens are never opened. Not while
  // a camera draws.
  const std::shared_ptr<Texture>& texture();  // often shared with other sprites
  const Rect& uv();                           // 0, 0 is the lower left corner of the picture
  bool isDrawn() const { return !recipe_ && !isPacked_; }
  // Draws it if the frame has time left for that; else one of the next frames does. True once it is
  // there: a screen full of new pictures does not stand still. What lies outside the view waits for
  // all that is in it.
  bool Ask(bool isInView = true);
  std::string name;
  Vec4 border{0};         // left, bottom, right, top, in pixels
  Vec2 size{0};           // in pixels
  const uint64_t number;  // its own; no later one gets it

 private:
  struct Packed;
  void Draw();
  void Show(const Picture& picture);
  std::unique_ptr<SpriteRecipe> recipe_;  // until it is drawn
  std::unique_ptr<Packed> packed_;        // from then on
  bool isPacked_ = false;                 // and nothing else
  std::shared_ptr<Texture> texture_;
  Rect uv_{0, 0, 1, 1};
};

using TextureRef = std::shared_ptr<Texture>;
using SpriteRef = std::shared_ptr<Sprite>;
template <>
struct Field<TextureRef> {
  static void Read(TextureRef& v, const Json& j, const ReadContext& context);
};
template <>
struct Field<SpriteRef> {
  static void Read(SpriteRef& v, const Json& j, const ReadContext& context);
};

}  // namespace engine
