#pragma once
#include <algorithm>
#include <map>
#include <string>
#include <utility>

#include "engine/app/Screen.h"
#include "engine/scene/RectTransform.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "phone/Dialogs.h"
#include "tests/robot/Finger.h"
#include "tests/robot/Restless.h"

// Taps nothing but the largest button: what looks like one, or is as large as the screen. One that
// has changed nothing is not tapped again before the others.
class LargestButton {
 public:
  explicit LargestButton(Finger& finger) : finger_(&finger) {}

  // False: there is none.
  bool Press() {
    phone::Dialogs::SetAutomatic(1);  // it pays nothing
    const auto all = Restless::Buttons();
    std::string screen;
    for (const engine::Button* button : all) screen += button->object()->Path();
    if (std::exchange(screen_, screen) != screen) return true;  // it looks first
    const engine::Button* best = nullptr;
    float size = 0;
    int least = 0;
    for (const engine::Button* button : all) {
      const engine::Rect place = engine::Canvas::ScreenRect(*button->transform()->AsRect());
      const float area = place.width * place.height;
      const bool isFull = place.height > 0.8f * static_cast<float>(engine::Screen::height());
      if (!isFull && !LooksLikeButton(*button->transform())) continue;
      const int taps = taps_[screen + button->object()->Path()];
      if (best && (taps > least || (taps == least && area <= size))) continue;
      size = area;
      least = taps;
      best = button;
    }
    if (!best || !finger_->Press(best)) return false;
    ++taps_[screen + finger_->pressed];
    return true;
  }
  void Forget() { taps_.clear(); }  // a run has begun

 private:
  static bool LooksLikeButton(const engine::Transform& part) {
    if (part.object()->name() == "button_topface") return true;
    return std::any_of(part.children().begin(), part.children().end(),
                       [](const engine::Transform* child) {
                         return child->object()->activeSelf() && LooksLikeButton(*child);
                       });
  }

  Finger* finger_;
  std::string screen_;               // all buttons that it saw last
  std::map<std::string, int> taps_;  // on each button, in each state of the screen
};
