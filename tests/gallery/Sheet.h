#pragma once
#include <cstdio>
#include <fstream>
#include <string>

#include "engine/core/Log.h"
#include "engine/draw/Picture.h"

// Ends a tool that draws a sheet of pictures: writes it and says which errors were logged
// meanwhile.
inline void WriteSheet(const std::string& file, const engine::Picture& sheet) {
  std::ofstream out(file, std::ios::binary);
  out << engine::EncodePng(sheet) << std::flush;
  std::printf("%s%s, %d errors\n", out ? "" : "Could not write ", file.c_str(),
              engine::Log::Total(engine::LogLevel::Error));
  for (const auto& [text, times] : engine::Log::Counts(engine::LogLevel::Error))
    std::printf("%5d %s\n", times, text.c_str());
}
