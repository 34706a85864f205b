#pragma once
#include <cstdlib>
#include <cstring>
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>
#include <vector>

// What an option switches on, or what takes the word behind it.
using OwnOption =
    std::variant<bool*, int*, double*, std::string*, std::function<void(const char*)>>;

// Takes a program's own options out of its words; the game reads the rest.
inline std::vector<char*> TakeOwnOptions(int count, char** words,
                                         const std::map<std::string_view, OwnOption>& own) {
  std::vector<char*> rest;
  for (int i = 0; i < count; ++i) {
    const auto option = own.find(words[i]);
    if (option == own.end() || (i + 1 == count && !std::holds_alternative<bool*>(option->second))) {
      rest.push_back(words[i]);  // or the game says that it doesn't know this one
      continue;
    }
    std::visit(
        [&](const auto& to) {
          using To = std::decay_t<decltype(to)>;
          if constexpr (std::is_same_v<To, bool*>)
            *to = true;
          else if constexpr (std::is_same_v<To, int*>)
            *to = std::atoi(words[++i]);
          else if constexpr (std::is_same_v<To, double*>)
            *to = std::atof(words[++i]);
          else if constexpr (std::is_same_v<To, std::string*>)
            *to = words[++i];
          else
            to(words[++i]);
        },
        option->second);
  }
  return rest;
}

// The word behind one of the game's options.
template <class Words>
std::string WordBehind(const Words& words, const char* option, const char* otherwise = "") {
  for (size_t i = 0; i + 1 < words.size(); ++i)
    if (std::strcmp(words[i], option) == 0) return words[i + 1];
  return otherwise;
}
