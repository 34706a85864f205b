/*
 * Samples the texts on the screen several times a second and keeps a tally for each pair of place
 * and wording. Look fills the tally in lines_, and Report turns it into rates per hour. Words,
 * Place and IsInSight settle what counts as one text and whether it can be seen; InSight uses the
 * first and the last of them for a snapshot that leaves the tally alone.
 */
#pragma once
#include <algorithm>
#include <cctype>
#include <cstdio>
#include <map>
#include <string>
#include <vector>

#include "engine/app/Screen.h"
#include "engine/core/Clock.h"
#include "engine/scene/RectTransform.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Text.h"

// Counts how often each text comes up, and for how long it is there: what comes again and again
// until one is sick of it.
class Seen {
 public:
  // With each frame.
  void Look() {
    constexpr double kEvery = 0.15;  // seconds
    const double now = engine::Clock::unscaledTime();
    if (now < next_) return;
    next_ = now + kEvery;
    for (const engine::Text* text : engine::World::FindAll<engine::Text>()) {
      const std::string words = Words(*text);
      if (words.empty() || !IsInSight(*text)) continue;
      Line& line = lines_[Place(*text) + " | " + words];
      // A gap of more than three samples, 0.45 s, makes it a new appearance; a shorter one, as in
      // a blink, goes on with the old. Since last starts at -1, the first sight counts too.
      if (now > line.last + 3 * kEvery) ++line.times;
      // Two objects with the same path and words share one Line; the second finds last equal to
      // now and adds nothing.
      if (now > line.last) line.seconds += kEvery;
      line.last = now;
    }
  }
  static std::string InSight() {
    std::string all;
    for (const engine::Text* text : engine::World::FindAll<engine::Text>())
      if (const std::string words = Words(*text); !words.empty() && IsInSight(*text))
        all += (all.empty() ? "" : " | ") + words;
    return all;
  }
  void Report() const {
    constexpr size_t kMost = 60;
    // The clock counts from the start, so 10 times within half an hour are told as 20.
    const double hours = engine::Clock::unscaledTime() / 3600;
    std::vector<std::pair<std::string, Line>> all(lines_.begin(), lines_.end());
    std::sort(all.begin(), all.end(),
              [](const auto& a, const auto& b) { return a.second.times > b.second.times; });
    std::printf("times and seconds an hour in which one sees:\n");
    for (size_t i = 0; i < std::min(kMost, all.size()); ++i)
      std::printf("%5.0f %5.0f s  %s\n", all[i].second.times / hours, all[i].second.seconds / hours,
                  all[i].first.c_str());
  }

 private:
  struct Line {
    int times = 0;
    double seconds = 0, last = -1;
  };
  // With another number it is the same text. Mere numbers are none.
  static std::string Words(const engine::Text& text) {
    std::string words;
    int letters = 0;
    for (const char c : text.text) {
      const bool isDigit = std::isdigit(static_cast<unsigned char>(c));
      // Spaces and the bytes of letters beyond ASCII count as letters as well.
      letters += !isDigit && !std::ispunct(static_cast<unsigned char>(c));
      // A run of digits shrinks to one "#": "Level 12" and "Level 7" both become "Level #", while
      // "1,250" becomes "#,#" and is dropped for want of letters.
      if (!isDigit || !words.ends_with('#')) words += isDigit ? '#' : c == '\n' ? ' ' : c;
    }
    return letters > 3 ? words : "";
  }
  static std::string Place(const engine::Text& text) {
    std::string path = text.object()->Path();
    // The longer prefix has to come first, or "HUD/" would be left standing.
    for (const char* start : {"UI/CANVAS/HUD/", "UI/CANVAS/"})
      if (path.starts_with(start)) path.erase(0, std::string(start).size());
    return path;
  }
  static bool IsInSight(const engine::Text& text) {
    if (!text.IsActive()) return false;
    float alpha = text.color.a;
    // Goes up to the nearest canvas, which itself is not asked; the alphas of the groups multiply,
    // so 0.5 within 0.5 gives 0.25 and is out of sight.
    for (const engine::SceneObject* o = text.object(); o && !o->Get<engine::Canvas>();
         o = o->parent()) {
      if (const engine::CanvasGroup* group = o->Get<engine::CanvasGroup>()) alpha *= group->alpha;
      if (o->transform()->localScale().x < 0.05f) return false;
    }
    const engine::Rect at = engine::Canvas::ScreenRect(*text.transform()->AsRect());
    return alpha > 0.3f && at.xMax() > 0 && at.yMax() > 0 &&
           at.x < static_cast<float>(engine::Screen::width()) &&
           at.y < static_cast<float>(engine::Screen::height());
  }

  double next_ = 0;
  std::map<std::string, Line> lines_;
};
