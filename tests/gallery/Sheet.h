#pragma once
#include <cstdio>
#include <fstream>
#include <string>

#include "engine/core/Log.h"
#include "engine/draw/Picture.h"

// Ends a tool that draws a sheet of pictures: writes it and says which errors were logged
// meanwhile.
inline void WriteSheet(const std::string& file, const engine::Picture& sheet) {
  std::ofstream(file, std::ios::binary) << engine::EncodePng(sheet);
  std::printf("%s, %d errors\n", file.c_str(), engine::Log::Total(engine::LogLevel::Error));
  for (const auto& [text, times] : engine::Log::Counts(engine::LogLevel::Error))
    std::printf("%5d %s\n", times, text.c_str());
}
