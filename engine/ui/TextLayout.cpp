#include "engine/ui/TextLayout.h"

#include <fribidi.h>
#include <hb.h>

#include <algorithm>
#include <cstdlib>
#include <cstring>
#include <map>
#include <string_view>

#include "engine/core/Letters.h"
#include "engine/core/Localisation.h"
#include "engine/ui/Fonts.h"

namespace engine {
namespace {

bool IsSpace(char32_t c) { return c == ' ' || c == '\t' || c == 0x3000 || c == 0x200b; }
// Scripts that are written without spaces and may break between any two characters.
bool IsIdeograph(char32_t c) {
  return (c >= 0x2e80 && c < 0xa000) || (c >= 0xf900 && c < 0xfb00) ||
         (c >= 0xff00 && c < 0xffef) || (c >= 0x20000 && c < 0x30000);
}
bool IsDigit(char32_t c) { return c >= '0' && c <= '9'; }
bool In(char32_t c, const char32_t* list) {
  for (; *list; ++list)
    if (*list == c) return true;
  return false;
}
bool NeverStartsLine(char32_t c) {
  return In(c,
            U"。、，．・：；？！）」』】〕〉》”’…ー々ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ,."
            U":;?!)]}%％");
}
bool IsDash(char32_t c) { return c == 0x2013 || c == 0x2014; }
bool IsHiragana(char32_t c) { return c > 0x3040 && c < 0x30a0; }
bool IsKatakana(char32_t c) { return c > 0x30a0 && c < 0x3100 && c != U'・'; }  // foreign words
// Japanese writes the ends of its words, and the particles after them, in hiragana. No line begins
// with them, nor ends within a word that goes on after one: "行き先", "乗り物", "お客".
bool IsInJapaneseWord(char32_t before, char32_t a, char32_t b) {
  static constexpr const char32_t* kParticles = U"はがをにでともてへの";
  if (IsKatakana(a) && IsKatakana(b)) return true;
  if (!IsHiragana(a)) return IsHiragana(b) && !IsSpace(a) && !In(a, U"。、，！？：；・…");
  if (a == U'で' && b == U'き') return true;  // "挑戦できる"
  if (IsHiragana(b)) return !In(a, kParticles) || In(before, kParticles) || In(b, U"はがをもの");
  return In(a, U"きぎちびみりけげせべめれおご");
}
bool IsSyllable(char32_t c) { return c >= 0x3400 && c < 0xa000; }
// Chinese syllables that belong to the one before them, those that belong to the next, and the
// words that players read most. Japanese words may begin with the first: "に|着く".
bool IsInChineseWord(char32_t a, char32_t b) {
  static constexpr std::u32string_view kWords =
      U"动物動物金币金幣奔跑任务任務礼物禮物驯服馴服游戏遊戲游客遊客帽子稀有套索没有沒有骑行"
      U"騎行完成能量飞船飛船宝宝寶寶头目頭目更多时间時間视频影片奖励獎勵开放開放继续繼續带来"
      U"帶來升级升級障碍障礙领取領取获得獲得商店可以徽章购买購買现在現在兽群獸群兑换兌換旅行"
      U"出现出現跳跃跳躍世界延长延長加速颜色顏色昆虫昆蟲花园花園丛林叢林富有配对配對"
      U"提升进步進步撞碎地图地圖门票門票东西東西什么什麼自己生气生氣广告廣告复活復活装饰裝飾收集"
      U"公尺交換解約挑戦";
  if (!IsSyllable(a) || !IsSyllable(b)) return false;
  for (size_t i = 0; i < kWords.size(); i += 2)
    if (kWords[i] == a && kWords[i + 1] == b) return true;
  return In(b, U"的了着著过過们們吗嗎呢吧") || In(a, U"不第很最还還再更");
}
// Where somebody who reads aloud could pause: after a mark, and in Japanese after the endings of
// words, which are written in letters of their own.
bool EndsPhrase(char32_t a, char32_t b) {
  return IsSpace(a) || In(a, U"。、，！？：；」』）》") ||
         (IsHiragana(a) && !IsHiragana(b) && a != U'お' && a != U'ご');  // polite beginnings
}
bool NeverEndsLine(char32_t c) { return In(c, U"（「『【〔〈《“‘([{$¥￥"); }
// Letters of scripts that the fonts of Latin ones often lack, from Greek on; no signs.
bool IsOtherLetter(char32_t c) {
  return (c >= 0x370 && c < 0x2000) || IsIdeograph(c) || (c >= 0xac00 && c < 0xd7b0);
}
// Arabic letters that already have the shape of their place in the word.
bool IsShapedArabic(char32_t c) {
  return (c >= 0xfb50 && c < 0xfe00) || (c >= 0xfe70 && c < 0xfeff);
}

std::optional<Color> ReadColor(std::string_view text) {
  static const std::map<std::string, const char*, std::less<>> names = {
      {"white", "ffffff"}, {"black", "000000"},  {"red", "ff0000"},  {"green", "008000"},
      {"blue", "0000ff"},  {"yellow", "ffff00"}, {"grey", "808080"}, {"orange", "ffa500"}};
  while (!text.empty() && (text.front() == '"' || text.front() == '\'')) text.remove_prefix(1);
  while (!text.empty() && (text.back() == '"' || text.back() == '\'')) text.remove_suffix(1);
  if (const auto it = names.find(text); it != names.end()) text = it->second;
  if (text.starts_with('#')) text.remove_prefix(1);
  return ReadHexColor(text);
}

}  // namespace

void TextLayout::Parse(const std::string& text, float fontSize, bool tags) {
  chars_.clear();
  colors_.clear();
  paragraphs_.clear();
  static std::vector<uint32_t> colorStack;
  static std::vector<float> sizeStack;
  colorStack.clear();
  sizeStack.clear();
  int bold = 0;
  const auto add = [&](char32_t c) {
    Char ch;
    ch.c = c;
    ch.size = sizeStack.empty() ? 1 : sizeStack.back();
    ch.color = colorStack.empty() ? kNoColor : colorStack.back();
    ch.bold = bold > 0;
    chars_.push_back(ch);
  };
  size_t start = 0;
  const auto endParagraph = [&] {
    paragraphs_.push_back({start, chars_.size(), false, false});
    start = chars_.size();
  };
  for (size_t i = 0; i < text.size();) {
    if (tags && text[i] == '<') {
      const size_t end = text.find('>', i);
      if (end != std::string::npos && end - i < 40) {
        const std::string_view tag(text.data() + i + 1, end - i - 1);
        bool known = true;
        if (tag.starts_with("color=")) {
          if (const auto color = ReadColor(tag.substr(6))) {
            colorStack.push_back(static_cast<uint32_t>(colors_.size()));
            colors_.push_back(*color);
          } else {
            known = false;
          }
        } else if (tag == "/color") {
          if (!colorStack.empty()) colorStack.pop_back();
        } else if (tag.starts_with("size=")) {
          const float size = std::strtof(std::string(tag.substr(5)).c_str(), nullptr);
          sizeStack.push_back(size > 0 && fontSize > 0 ? size / fontSize : 1);
        } else if (tag == "/size") {
          if (!sizeStack.empty()) sizeStack.pop_back();
        } else if (tag == "b") {
          ++bold;
        } else if (tag == "/b") {
          bold = std::max(0, bold - 1);
        } else if (tag == "br" || tag == "br/") {
          endParagraph();
        } else {
          known = tag == "i" || tag == "/i";
        }
        if (known) {
          i = end + 1;
          continue;
        }
      }
    }
    const char32_t c = NextLetter(text, i);
    // Marks as wide as a Chinese letter bring their own space: "下一站： " with a name behind it.
    const bool hasSpace =
        c == ' ' && chars_.size() > start && In(chars_.back().c, U"。、，！？：；」』）》");
    if (c == '\n')
      endParagraph();
    else if (c != '\r' && c != 0xfeff && !hasSpace)
      add(c);
  }
  endParagraph();
}

void TextLayout::FindDirections(Paragraph& p) {
  bool rightToLeft = false;
  size_t shaped = 0, others = 0;
  for (size_t i = p.from; i < p.to; ++i) {
    const char32_t c = chars_[i].c;
    if (IsShapedArabic(c))
      ++shaped;
    else if (c > '@')
      ++others;
    if (c >= 0x590 && c < 0x900) rightToLeft = true;
  }
  if (shaped > 0 && !rightToLeft) {
    p.visual = p.rightToLeft = shaped >= others;
    return;
  }
  if (!rightToLeft) return;
  const auto n = static_cast<FriBidiStrIndex>(p.to - p.from);
  static std::vector<FriBidiChar> text;
  static std::vector<FriBidiCharType> types;
  static std::vector<FriBidiBracketType> brackets;
  static std::vector<FriBidiLevel> levels;
  text.resize(p.to - p.from);
  types.resize(text.size());
  brackets.resize(text.size());
  levels.resize(text.size());
  for (size_t i = 0; i < text.size(); ++i) text[i] = chars_[p.from + i].c;
  fribidi_get_bidi_types(text.data(), n, types.data());
  fribidi_get_bracket_types(text.data(), n, types.data(), brackets.data());
  FriBidiParType base = Localisation::rightToLeft() ? FRIBIDI_PAR_RTL : FRIBIDI_PAR_ON;
  if (!fribidi_get_par_embedding_levels_ex(types.data(), brackets.data(), n, &base, levels.data()))
    return;
  p.rightToLeft = FRIBIDI_IS_RTL(base);
  for (size_t i = 0; i < text.size(); ++i)
    chars_[p.from + i].level = static_cast<uint8_t>(levels[i]);
}

void TextLayout::ShapeRun(size_t from, size_t to, const FontFace& face) {
  static hb_buffer_t* buffer = hb_buffer_create();
  hb_buffer_clear_contents(buffer);
  for (size_t i = from; i < to; ++i) hb_buffer_add(buffer, chars_[i].c, static_cast<unsigned>(i));
  hb_buffer_set_content_type(buffer, HB_BUFFER_CONTENT_TYPE_UNICODE);
  const bool rtl = chars_[from].level & 1;
  hb_buffer_set_direction(buffer, rtl ? HB_DIRECTION_RTL : HB_DIRECTION_LTR);
  hb_buffer_guess_segment_properties(buffer);
  hb_shape(face.shaper(), buffer, nullptr, 0);
  unsigned count = 0;
  const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
  const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer, &count);
  constexpr float unit = 1.0f / kShaperScale;
  for (size_t i = from; i < to; ++i) chars_[i].clusterStart = false;
  for (unsigned g = 0; g < count; ++g) {
    Char& ch = chars_[infos[g].cluster];
    if (!ch.clusterStart) {
      ch.clusterStart = true;
      ch.advance = 0;
      ch.firstGlyph = static_cast<uint32_t>(shaped_.size());
      ch.glyphCount = 0;
    }
    ++ch.glyphCount;
    const float advance = static_cast<float>(places[g].x_advance) * unit;
    ch.advance += advance * ch.size;
    shaped_.push_back({&face,
                       infos[g].codepoint,
                       {static_cast<float>(places[g].x_offset) * unit,
                        static_cast<float>(places[g].y_offset) * unit},
                       advance});
  }
}

void TextLayout::ShapeRuns(const Paragraph& p) {
  static std::vector<char32_t> word;
  // Each word is drawn from one face. Neighbouring words of one face and style are shaped together.
  size_t runStart = p.from;
  const FontFace* runFace = nullptr;
  // The face that has all letters of a text draws its numbers and signs too: those of another would
  // be larger or smaller, and brackets would not match.
  word.clear();
  for (const Char& ch : chars_)
    if (IsOtherLetter(ch.c)) word.push_back(ch.c);
  const auto faceOfLetters = [](const FontFamily& family) {
    return word.empty() ? nullptr : family.FaceFor(word.data(), word.size());
  };
  const FontFace* const home = faceOfLetters(*family_);
  const FontFace* const boldHome = boldFamily_ == family_ ? home : faceOfLetters(*boldFamily_);
  const auto sameStyle = [&](size_t a, size_t b) {
    return chars_[a].bold == chars_[b].bold && chars_[a].size == chars_[b].size &&
           chars_[a].level == chars_[b].level;
  };
  for (size_t i = p.from; i < p.to;) {
    size_t end = i;
    word.clear();
    const bool space = IsSpace(chars_[i].c);
    do {
      word.push_back(chars_[end++].c);
    } while (end < p.to && IsSpace(chars_[end].c) == space && !IsIdeograph(chars_[end].c) &&
             !IsIdeograph(chars_[end - 1].c) && sameStyle(end, end - 1));
    const FontFamily& family = chars_[i].bold ? *boldFamily_ : *family_;
    const FontFace* face = chars_[i].bold ? boldHome : home;
    const auto lacks = [&](char32_t c) { return !face->Has(c); };
    if (space && runFace)
      face = runFace;
    else if (!face || std::any_of(word.begin(), word.end(), lacks))
      face = family.FaceFor(word.data(), word.size());
    if (!face) return;
    // A word that no face has wholly is taken apart: brackets round an Arabic word, for example.
    if (const auto missing = std::find_if(word.begin(), word.end(), lacks);
        !space && missing != word.end()) {
      if (missing == word.begin()) {
        face = family.FaceFor(word.data(), 1);
        end = i + 1;
      } else {
        end = i + static_cast<size_t>(missing - word.begin());
      }
    }
    if (i > runStart && (face != runFace || !sameStyle(i, i - 1))) {
      ShapeRun(runStart, i, *runFace);
      runStart = i;
    }
    runFace = face;
    i = end;
  }
  if (runFace && runStart < p.to) ShapeRun(runStart, p.to, *runFace);
}

void TextLayout::FindBreaks(const Paragraph& p) {
  // "0h 15m": a number with its unit, before and after the space at `i`, also within a sentence
  // that is written without spaces.
  const auto isAmid = [&](size_t i) {
    size_t at = i;
    while (at > p.from && i - at < 4 && !IsDigit(chars_[at - 1].c) && !IsSpace(chars_[at - 1].c))
      --at;
    if (at == i || at == p.from || !IsDigit(chars_[at - 1].c)) return false;
    for (at = i + 1; at < p.to && IsDigit(chars_[at].c);) ++at;
    return at > i + 1 && at < p.to && chars_[at].c > '@';
  };
  // "700 m", "9 s.": a letter alone behind the number and the space at `i`.
  const auto isBeforeUnit = [&](size_t i) {
    return i > p.from && IsDigit(chars_[i - 1].c) &&
           (i + 2 == p.to || IsSpace(chars_[i + 2].c) || NeverStartsLine(chars_[i + 2].c));
  };
  for (size_t i = p.from; i + 1 < p.to; ++i) {
    const char32_t a = chars_[i].c, b = chars_[i + 1].c;
    bool may = IsSpace(a) || a == '-' || a == 0x2013 || IsIdeograph(a) || IsIdeograph(b);
    if (may && !IsSpace(a)) may = !IsSpace(b) && !NeverStartsLine(b) && !NeverEndsLine(a);
    if (a == '-' && IsDigit(b)) may = false;
    if (IsDigit(a) && IsSyllable(b)) may = false;  // "10次": a number and what it counts
    if (IsSpace(a) && (IsDash(b) || NeverStartsLine(b) || isAmid(i) || isBeforeUnit(i)))
      may = false;
    if (IsInJapaneseWord(i > p.from ? chars_[i - 1].c : ' ', a, b) || IsInChineseWord(a, b))
      may = false;
    chars_[i].breakAfter = may && chars_[i + 1].clusterStart;
    chars_[i].endsPhrase = EndsPhrase(a, b);
  }
}

void TextLayout::SetText(const std::string& text, const std::string& font, float fontSize,
                         bool tags) {
  family_ = &Fonts::Named(font);
  boldFamily_ = &Fonts::Named(family_->bold());
  Parse(text, fontSize, tags);
  shaped_.clear();
  for (Paragraph& p : paragraphs_) {
    FindDirections(p);
    ShapeRuns(p);
    FindBreaks(p);
  }
}

void TextLayout::AddLine(size_t from, size_t to, bool rightToLeft) {
  while (to > from && IsSpace(chars_[to - 1].c)) --to;
  while (from < to && !lines_.empty() && IsSpace(chars_[from].c)) ++from;
  Line line{from, to, 0, 0, 0, 0, rightToLeft};
  float biggest = from == to ? 1.0f : 0.0f;
  for (size_t i = from; i < to; ++i) {
    line.width += chars_[i].advance * fontSize_;
    biggest = std::max(biggest, chars_[i].size);
  }
  // Arabic letters reach further down than the first face's, which measures all lines.
  const float up = rightToLeft ? -0.03f : 0, down = rightToLeft ? 0.13f : 0;
  line.ascent = (family_->ascent() + up) * biggest * fontSize_;
  line.height = line.ascent + (family_->descent() + down) * biggest * fontSize_;
  lines_.push_back(line);
}

void TextLayout::BreakParagraph(const Paragraph& p, float limit) {
  const size_t first = lines_.size();
  // A text that came in visual order is read from its end.
  const auto at = [&](size_t i) { return p.visual ? p.to - 1 - i : p.from + i; };
  const auto breakAfter = [&](size_t i) {
    if (!p.visual) return chars_[at(i)].breakAfter;
    return at(i) > p.from && chars_[at(i) - 1].breakAfter;
  };
  const auto add = [&](size_t from, size_t to) {
    if (p.visual)
      AddLine(p.to - to, p.to - from, true);
    else
      AddLine(p.from + from, p.from + to, p.rightToLeft);
  };
  const size_t n = p.to - p.from;
  size_t start = 0, lastBreak = 0;
  float width = 0, widthAtBreak = 0;
  for (size_t i = 0; i < n; ++i) {
    const Char& ch = chars_[at(i)];
    const float w = ch.advance * fontSize_;
    if (limit > 0 && width + w > limit + 0.01f && i > start && !IsSpace(ch.c)) {
      if (lastBreak > start) {
        add(start, lastBreak);
        start = lastBreak;
        width -= widthAtBreak;
      } else if (ch.clusterStart) {
        brokeWords_ = true;
        add(start, i);
        start = i;
        width = 0;
      }
    }
    width += w;
    if (breakAfter(i)) {
      lastBreak = i + 1;
      widthAtBreak = width;
    }
  }
  if (start < n || lines_.size() == first) add(start, n);
  if (lines_.size() > first + 1 && !p.visual && !brokeWords_) EvenLines(p, limit, first);
}

// A text without spaces breaks anywhere, and would often leave a single letter on its last line;
// others leave a short word there. They get lines of like length instead, as many as before, that
// end with a phrase if they can.
void TextLayout::EvenLines(const Paragraph& p, float limit, size_t firstLine) {
  const auto from = chars_.begin() + static_cast<std::ptrdiff_t>(p.from);
  const auto to = chars_.begin() + static_cast<std::ptrdiff_t>(p.to);
  constexpr float kShort = 0.35f;  // of a whole line
  if (lines_.back().width > kShort * limit &&
      std::none_of(from, to, [](const Char& ch) { return IsIdeograph(ch.c); }))
    return;
  // Costs, beside the squares of what stays empty.
  constexpr float kInPhrase = 0.5f, kNever = 1e9f;
  struct End {
    size_t at;
    float width, visible;  // of all up to here, with and without the space there
    float cost = kNever;
    size_t before = 0;
  };
  std::vector<End> ends{{p.from, 0, 0, 0}};
  float width = 0;
  for (size_t i = p.from; i < p.to; ++i) {
    const float before = width;
    width += chars_[i].advance * fontSize_;
    if (chars_[i].breakAfter || i + 1 == p.to)
      ends.push_back({i + 1, width, IsSpace(chars_[i].c) ? before : width});
  }
  const size_t count = lines_.size() - firstLine, n = ends.size();
  std::vector<std::vector<End>> best(count + 1, ends);  // by the number of lines so far
  for (size_t k = 1; k <= count; ++k)
    for (size_t i = 0; i < n; ++i) {
      End& end = best[k][i];
      end.cost = kNever;
      for (size_t j = i; j-- > 0 && end.visible - ends[j].width <= limit + 0.01f;) {
        const float left = 1 - (end.visible - ends[j].width) / limit;
        const bool torn = end.at < p.to && !chars_[end.at - 1].endsPhrase;
        const float cost = best[k - 1][j].cost + left * left + (torn ? kInPhrase : 0);
        if (cost < end.cost) end.cost = cost, end.before = j;
      }
    }
  if (best[count][n - 1].cost >= kNever) return;
  std::vector<size_t> places(count + 1);
  for (size_t k = count, i = n - 1;; i = best[k--][i].before) {
    places[k] = ends[i].at;
    if (k == 0) break;
  }
  lines_.resize(firstLine);
  for (size_t k = 0; k < count; ++k) AddLine(places[k], places[k + 1], p.rightToLeft);
}

void TextLayout::Break(float fontSize, float width, float lineSpacing) {
  fontSize_ = fontSize;
  lines_.clear();
  brokeWords_ = false;
  for (const Paragraph& p : paragraphs_) BreakParagraph(p, width);
  size_ = Vec2(0);
  for (size_t i = 0; i < lines_.size(); ++i) {
    Line& line = lines_[i];
    line.top = size_.y;
    size_.x = std::max(size_.x, line.width);
    size_.y += i + 1 < lines_.size() ? line.height * lineSpacing : line.height;
  }
}

void TextLayout::VisualOrder(const Line& line, std::vector<size_t>& order) const {
  order.clear();
  int highest = 0, lowestOdd = 255;
  for (size_t i = line.from; i < line.to; ++i) {
    order.push_back(i);
    highest = std::max<int>(highest, chars_[i].level);
    if (chars_[i].level & 1) lowestOdd = std::min<int>(lowestOdd, chars_[i].level);
  }
  // From the highest level down, every stretch at or above it is turned round.
  for (int level = highest; level >= lowestOdd; --level)
    for (size_t i = 0; i < order.size();) {
      if (chars_[order[i]].level < level) {
        ++i;
        continue;
      }
      size_t end = i;
      while (end < order.size() && chars_[order[end]].level >= level) ++end;
      std::reverse(order.begin() + static_cast<std::ptrdiff_t>(i),
                   order.begin() + static_cast<std::ptrdiff_t>(end));
      i = end;
    }
}

void TextLayout::Place(float width, float align) {
  placed_.clear();
  static std::vector<size_t> order;
  for (const Line& line : lines_) {
    VisualOrder(line, order);
    // Arabic begins at the right edge of its place where other texts begin at the left one.
    const float room = width - line.width;
    float x = line.rightToLeft && align == 0 ? std::max(0.0f, room) : room * align;
    const float baseline = -(line.top + line.ascent);
    for (const size_t i : order) {
      const Char& ch = chars_[i];
      const float scale = ch.size * fontSize_;
      for (uint32_t g = ch.firstGlyph; g < ch.firstGlyph + ch.glyphCount; ++g) {
        const Shaped& s = shaped_[g];
        placed_.push_back({s.face, s.id, ch.size, Vec2(x, baseline) + s.offset * scale, ch.color});
        x += s.advance * scale;
      }
    }
  }
}

std::string TextLayout::VisualText(int number) const {
  std::vector<size_t> order;
  VisualOrder(lines_.at(static_cast<size_t>(number)), order);
  std::string text;
  for (const size_t i : order) AppendLetter(text, chars_[i].c);
  return text;
}

}  // namespace engine
