#pragma once
#include "engine/draw/Picture.h"

// A sheet of what a phone showed: six pages a row, at half their size.
namespace pages {

constexpr int kWidth = 720, kHeight = 1280, kSmaller = 2, kColumns = 6;

inline engine::Picture Sheet(int count) {
  const int rows = (count + kColumns - 1) / kColumns;
  engine::Picture sheet{kWidth / kSmaller * kColumns, kHeight / kSmaller * rows, {}};
  sheet.rgba.resize(static_cast<size_t>(sheet.width * sheet.height * 4), 255);
  return sheet;
}

inline void Paste(engine::Picture& sheet, const engine::Picture& page, int number) {
  const int width = page.width / kSmaller, height = page.height / kSmaller;
  const int left = number % kColumns * width, top = number / kColumns * height;
  for (int y = 0; y < height; ++y)
    for (int x = 0; x < width; ++x)
      for (int c = 0; c < 4; ++c) {
        int sum = 0;
        for (int i = 0; i < kSmaller * kSmaller; ++i)
          sum += page.rgba[static_cast<size_t>(
              ((y * kSmaller + i / kSmaller) * page.width + x * kSmaller + i % kSmaller) * 4 + c)];
        sheet.rgba[static_cast<size_t>(((top + y) * sheet.width + left + x) * 4 + c)] =
            static_cast<uint8_t>(sum / (kSmaller * kSmaller));
      }
}

}  // namespace pages
