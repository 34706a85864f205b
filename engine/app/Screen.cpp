#include "engine/app/Screen.h"

#include <algorithm>

namespace engine {
namespace {
int screenWidth = 720, screenHeight = 1280;
Rect safe{0, 0, 720, 1280};
// The window stands for a phone of this width, so that a finger's way across it steers as much as
// on a phone, however many pixels it has.
constexpr float kPhoneInches = 2.45f;
}  // namespace

int Screen::width() { return screenWidth; }
int Screen::height() { return screenHeight; }
float Screen::dpi() {
  return static_cast<float>(std::min(screenWidth, screenHeight)) / kPhoneInches;
}
Rect Screen::safeArea() { return safe; }
void Screen::SetSize(int width, int height) {
  screenWidth = std::max(1, width);
  screenHeight = std::max(1, height);
  safe = {0, 0, static_cast<float>(screenWidth), static_cast<float>(screenHeight)};
}
void Screen::SetSafeArea(Rect pixels) { safe = pixels; }

}  // namespace engine
