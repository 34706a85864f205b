#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Names and values of one enumeration, in the order they are declared.
class NameTable {
 public:
  NameTable(std::string_view type, std::string_view list);
  const std::string& NameOf(int value) const;  // a number nobody named gives its digits
  std::optional<int> ValueOf(std::string_view name) const;
  const std::vector<std::pair<std::string, int>>& entries() const { return entries_; }
  const std::string& type() const { return type_; }

 private:
  std::string type_;
  std::vector<std::pair<std::string, int>> entries_;
};

template <class E>
concept NamedEnum = requires(E e) {
  NamesOf(e);
};

template <NamedEnum E>
const std::string& ToString(E value) {
  return NamesOf(value).NameOf(static_cast<int>(value));
}
template <NamedEnum E>
std::optional<E> Parse(std::string_view name) {
  auto v = NamesOf(E{}).ValueOf(name);
  return v ? std::optional<E>(static_cast<E>(*v)) : std::nullopt;
}
template <NamedEnum E>
const std::vector<std::pair<std::string, int>>& EntriesOf() {
  return NamesOf(E{}).entries();
}

// The nearest of some names to a misspelt one; empty when none is near.
std::string Nearest(std::string_view wrong, const std::vector<std::string>& names);
// The end of a message about a misspelt name: "; did you mean "that"?", or nothing.
std::string DidYouMean(std::string_view wrong, const std::vector<std::string>& names);

}  // namespace engine

// NAMED_ENUM(GameState, Game, Zoo = 5, Paused): an enum class whose names data and saved keys can
// use.
#define NAMED_ENUM(Type, ...)                                    \
  enum class Type : int { __VA_ARGS__ };                         \
  inline const ::engine::NameTable& NamesOf(Type) {              \
    static const ::engine::NameTable table(#Type, #__VA_ARGS__); \
    return table;                                                \
  }
