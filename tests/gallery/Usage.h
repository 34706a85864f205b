#pragma once
#include <cstdio>
#include <string_view>

// Answers --help; true when that was asked.
inline bool ShowUsage(int count, char** words, const char* usage) {
  for (int i = 1; i < count; ++i) {
    const std::string_view word = words[i];
    if (word != "--help" && word != "-h") continue;
    std::puts(usage);
    return true;
  }
  return false;
}
