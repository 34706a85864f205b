#include "engine/core/Names.h"

#include <algorithm>
#include <charconv>

namespace engine {

NameTable::NameTable(std::string_view type, std::string_view list) : type_(type) {
  int next = 0;
  while (!list.empty()) {
    const size_t comma = list.find(',');
    std::string_view item = list.substr(0, comma);
    list = comma == std::string_view::npos ? std::string_view() : list.substr(comma + 1);
    const auto trim = [](std::string_view t) {
      while (!t.empty() && isspace(static_cast<unsigned char>(t.front()))) t.remove_prefix(1);
      while (!t.empty() && isspace(static_cast<unsigned char>(t.back()))) t.remove_suffix(1);
      return t;
    };
    if (const size_t equals = item.find('='); equals != std::string_view::npos) {
      const std::string_view number = trim(item.substr(equals + 1));
      std::from_chars(number.data(), number.data() + number.size(), next);
      item = item.substr(0, equals);
    }
    item = trim(item);
    if (!item.empty()) entries_.emplace_back(item, next++);
  }
}

const std::string& NameTable::NameOf(int value) const {
  for (const auto& [name, v] : entries_)
    if (v == value) return name;
  thread_local std::string digits;
  digits = std::to_string(value);
  return digits;
}

std::optional<int> NameTable::ValueOf(std::string_view name) const {
  for (const auto& [n, v] : entries_)
    if (n == name) return v;
  return std::nullopt;
}

std::string Nearest(std::string_view wrong, const std::vector<std::string>& names) {
  std::string best;
  size_t bestDistance = std::max<size_t>(2, wrong.size() / 2) + 1;
  std::vector<size_t> row;
  for (const std::string& name : names) {
    row.resize(name.size() + 1);
    for (size_t j = 0; j <= name.size(); ++j) row[j] = j;
    for (size_t i = 1; i <= wrong.size(); ++i) {
      size_t diagonal = row[0];
      row[0] = i;
      for (size_t j = 1; j <= name.size(); ++j) {
        const bool same = tolower(static_cast<unsigned char>(wrong[i - 1])) ==
                          tolower(static_cast<unsigned char>(name[j - 1]));
        const size_t cost = std::min({row[j] + 1, row[j - 1] + 1, diagonal + (same ? 0 : 1)});
        diagonal = row[j];
        row[j] = cost;
      }
    }
    if (row.back() < bestDistance) {
      bestDistance = row.back();
      best = name;
    }
  }
  return best;
}

std::string DidYouMean(std::string_view wrong, const std::vector<std::string>& names) {
  const std::string near = Nearest(wrong, names);
  return near.empty() ? "" : "; did you mean \"" + near + "\"?";
}

}  // namespace engine
