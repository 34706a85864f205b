#pragma once
#include <string>
#include <string_view>

// "X" for "X(Clone)", as copies are called.
inline std::string NameOfOriginal(std::string name) {
  constexpr std::string_view kClone = "(Clone)";
  for (size_t at; (at = name.find(kClone)) != std::string::npos;) name.erase(at, kClone.size());
  return name;
}
