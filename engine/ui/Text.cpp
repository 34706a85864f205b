#include "engine/ui/Text.h"

#include <algorithm>

#include "engine/core/Localisation.h"
#include "engine/scene/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Fonts.h"
#include "engine/ui/GlyphAtlas.h"

namespace engine {

FIELDS(Text, text, term, font, size, bestFit, minSize, maxSize, align, wrap, tags)
HANDLERS(Text, SetText, SetTerm)

void Text::OnEnable() {
  Graphic::OnEnable();
  Translate();
}

void Text::Translate() {
  if (term.empty()) return;
  const uint64_t now = (StateHash() << term << Fonts::version()).value();
  if (now == translated_) return;
  translated_ = now;
  text = Localisation::Term(term);
}
void Text::SetText(const std::string& t) {
  term.clear();
  translated_ = 0;
  text = t;
}
void Text::SetTerm(const std::string& key) {
  term = key;
  Translate();
}

uint64_t Text::State() const {
  return (StateHash() << text << font << size << bestFit << minSize << maxSize << align << wrap
                      << tags << Fonts::version() << GlyphAtlas::version())
      .value();
}

void Text::Prepare() {
  Translate();
  const uint64_t now = (StateHash() << text << font << size << tags << Fonts::version()).value();
  if (now == shaped_) return;
  shaped_ = now;
  measured_ = heightState_ = 0;
  layout_.SetText(text, font, size, tags);
}

float Text::preferredWidth() {
  Prepare();
  const float s = bestFit ? maxSize : size;
  const uint64_t now = (StateHash() << s << shaped_).value();
  if (now != measured_) {
    measured_ = now;
    layout_.Break(s, 0);
    measuredSize_ = layout_.size();
  }
  return measuredSize_.x;
}

float Text::preferredHeight() {
  const float widest = preferredWidth();
  if (text.empty()) return 0;
  const RectTransform* rect = object()->rect();
  const float width = rect ? rect->width() : 0;
  if (!wrap || width <= 0 || widest <= width + 0.01f) return measuredSize_.y;
  if (heightWidth_ != width || heightState_ != measured_) {
    heightWidth_ = width;
    heightState_ = measured_;
    layout_.Break(bestFit ? maxSize : size, width);
    height_ = layout_.size().y;
  }
  return height_;
}

float Text::Fit(Vec2 room) {
  const auto fits = [&](float s) {
    layout_.Break(s, wrap ? room.x : 0);
    return layout_.size().x <= room.x + 0.5f && layout_.size().y <= room.y + 0.5f &&
           !layout_.brokeWords();
  };
  int low = static_cast<int>(minSize), high = std::max(low, static_cast<int>(maxSize));
  while (low < high) {
    const int middle = (low + high + 1) / 2;
    if (fits(static_cast<float>(middle)))
      low = middle;
    else
      high = middle - 1;
  }
  return static_cast<float>(low);
}

float Text::usedSize() {
  Prepare();
  return bestFit && object()->rect() ? Fit(object()->rect()->rect().size()) : size;
}

const TextLayout& Text::Arranged() {
  const float s = usedSize();
  const float width = object()->rect() ? object()->rect()->width() : 0;
  layout_.Break(s, wrap ? width : 0);
  layout_.Place(width, static_cast<float>(static_cast<int>(align) % 3) / 2);
  return layout_;
}

void Text::Fill(UiShape& shape, const Rect& rect, float scale) {
  if (text.empty() && term.empty()) return;
  const float fontSize = usedSize();
  Arranged();
  const float vertical = static_cast<float>(static_cast<int>(align) / 3) / 2;
  const float top = rect.yMax() - (rect.height - layout_.size().y) * vertical;
  for (const TextLayout::Glyph& g : layout_.glyphs()) {
    const Vec2 pen = Vec2(rect.x, top) + g.at;
    const int pixels = Clamp(static_cast<int>(std::lround(fontSize * g.size * scale)), 4, 400);
    const GlyphPicture picture = GlyphAtlas::Get(*g.face, g.id, pixels);
    if (picture.size.x <= 0) continue;
    const float unit = fontSize * g.size / static_cast<float>(pixels);
    const Vec2 at = pen + picture.offset * unit;
    shape.UsePage(picture.page);
    const bool own = g.color != TextLayout::kNoColor;
    shape.Quad({at.x, at.y, picture.size.x * unit, picture.size.y * unit}, picture.uv,
               own ? layout_.colors()[g.color] : Color::White(), own);
  }
}

}  // namespace engine
