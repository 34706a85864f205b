#pragma once
#include <algorithm>
#include <functional>
#include <nlohmann/json_fwd.hpp>
#include <stdexcept>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

// The members of an object, in the order in which they are written. The library's own kind copies
// all that an object holds each time it grows; this one moves it.
template <class Key, class T, class IgnoredLess = void, class IgnoredAllocator = void>
struct JsonMembers : std::vector<std::pair<Key, T>> {
  using Items = std::vector<std::pair<Key, T>>;
  using typename Items::const_iterator, typename Items::iterator, typename Items::size_type;
  using typename Items::value_type;
  using key_type = Key;
  using mapped_type = T;
  using key_compare = std::equal_to<>;
  using Items::Items, Items::erase;

  template <class K>
  iterator find(const K& key) {
    return std::find_if(this->begin(), this->end(), [&](const auto& m) { return m.first == key; });
  }
  template <class K>
  const_iterator find(const K& key) const {
    return std::find_if(this->begin(), this->end(), [&](const auto& m) { return m.first == key; });
  }
  template <class K>
  size_type count(const K& key) const {
    return find(key) == this->end() ? 0 : 1;
  }
  template <class K>
  std::pair<iterator, bool> emplace(K&& key, T&& value) {
    if (const auto known = find(key); known != this->end()) return {known, false};
    this->emplace_back(std::forward<K>(key), std::move(value));
    return {std::prev(this->end()), true};
  }
  std::pair<iterator, bool> insert(const value_type& member) {
    return emplace(member.first, T(member.second));
  }
  template <class Input>
  void insert(Input first, Input last) {
    for (; first != last; ++first) insert(*first);
  }
  template <class K>
  T& operator[](K&& key) {
    return emplace(std::forward<K>(key), T{}).first->second;
  }
  template <class K>
  T& at(const K& key) {
    const auto found = find(key);
    if (found == this->end()) throw std::out_of_range("key not found");
    return found->second;
  }
  template <class K>
  const T& at(const K& key) const {
    return const_cast<JsonMembers*>(this)->at(key);
  }
  size_type erase(const Key& key) {
    const auto found = find(key);
    if (found == this->end()) return 0;
    Items::erase(found);
    return 1;
  }
};
using Json = nlohmann::basic_json<JsonMembers>;

// Reads text from outside. It is discarded (is_discarded) when it is no JSON, and when it is nested
// too deeply: to walk through 70,000 levels takes more stack than there is.
Json ParseJson(std::string_view text);
constexpr int kJsonLevels = 100;
bool IsTooDeep(std::string_view json);

// For files, servers and the phone; broken characters are replaced.
std::string WriteJson(const Json& value, int indent = -1);

// Numbers and words alike, as servers and shops write them: 5 and "5" are the same. "" for null,
// and for a member that is missing.
std::string TextOf(const Json& value);
std::string TextOf(const Json& object, const char* key);

}  // namespace engine
