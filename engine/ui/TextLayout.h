#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Math.h"

namespace engine {

class FontFace;
class FontFamily;

// Turns a text with tags into placed characters: tags, direction, shaping, line breaks.
//
// Shaping is done once per text and font, in fractions of the font size, so breaking it anew for
// another size or width is cheap. Lines are broken in reading order; only then are the parts of
// each line put into the order in which they stand on the screen.
class TextLayout {
 public:
  struct Glyph {
    const FontFace* face;
    uint32_t id;
    float size;      // factor on the font size
    Vec2 at{0};      // from the upper left corner of the block to the pen, up positive
    uint32_t color;  // index into colors, or none
  };
  static constexpr uint32_t kNoColor = 0xffffffff;

  // Tags: "<color=#RRGGBB>" to "</color>", "<size=40>" to "</size>"; others stay as text.
  void SetText(const std::string& text, const std::string& font, float fontSize, bool tags = true);
  // Breaks lines at the width; 0 or less: only where the text says so.
  void Break(float fontSize, float width);
  // Fills in the places; align: 0 left, 0.5 centre, 1 right, within the width.
  void Place(float width, float align);

  Vec2 size() const { return size_; }
  bool brokeWords() const { return brokeWords_; }  // a word was wider than the line
  int lineCount() const { return static_cast<int>(lines_.size()); }
  const std::vector<Glyph>& glyphs() const { return placed_; }
  const std::vector<Color>& colors() const { return colors_; }
  std::string VisualText(int line) const;  // the characters of a line as they stand, left to right

 private:
  struct Char {
    char32_t c = 0;
    float size = 1;
    uint32_t color = kNoColor;
    uint8_t level = 0;  // odd: runs from right to left
    float advance = 0;  // of its cluster, in font sizes
    uint32_t firstGlyph = 0, glyphCount = 0;
    bool breakAfter = false, clusterStart = true;
  };
  struct Shaped {
    const FontFace* face;
    uint32_t id;
    Vec2 offset;
    float advance;
  };
  struct Paragraph {
    size_t from, to;
    bool rightToLeft;
    bool visual;  // came in the order it stands in: its first line is at the end
  };
  struct Line {
    size_t from, to;
    float width, top, height, ascent;
    bool rightToLeft;
  };
  void Parse(const std::string& text, float fontSize, bool tags);
  bool ReadTag(std::string_view tag, float fontSize, std::vector<Char>& styles);
  void FindDirections(Paragraph& p);
  void ShapeRuns(const Paragraph& p);
  void ShapeRun(size_t from, size_t to, const FontFace& face);
  void FindBreaks(const Paragraph& p);
  void BreakParagraph(const Paragraph& p, float limit);
  void EvenLines(const Paragraph& p, float limit, size_t firstLine);
  void AddLine(size_t from, size_t to, bool rightToLeft);
  void VisualOrder(const Line& line, std::vector<size_t>& order) const;

  const FontFamily* family_ = nullptr;
  std::vector<Char> chars_;
  std::vector<Shaped> shaped_;
  std::vector<Paragraph> paragraphs_;
  std::vector<Line> lines_;
  std::vector<Glyph> placed_;
  std::vector<Color> colors_;
  float fontSize_ = 0;
  Vec2 size_{0};
  bool brokeWords_ = false;
};

}  // namespace engine
