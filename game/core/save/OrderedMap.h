#pragma once
#include <string>
#include <unordered_map>
#include <utility>
#include <vector>

namespace game {

// Texts to values, in the order in which they were added. Adding moves the values: keep no
// pointers.
template <class T>
class OrderedMap {
 public:
  T* Find(const std::string& key) {
    const auto it = index_.find(key);
    return it == index_.end() ? nullptr : &items_[it->second].second;
  }
  const T* Find(const std::string& key) const { return const_cast<OrderedMap*>(this)->Find(key); }
  T& operator[](const std::string& key) {
    const auto [it, added] = index_.try_emplace(key, items_.size());
    if (added) items_.emplace_back(key, T());
    return items_[it->second].second;
  }
  bool Remove(const std::string& key) {
    const auto it = index_.find(key);
    if (it == index_.end()) return false;
    const size_t at = it->second;
    items_.erase(items_.begin() + static_cast<std::ptrdiff_t>(at));
    index_.erase(it);
    for (auto& [name, place] : index_)
      if (place > at) --place;
    return true;
  }
  void Clear() {
    items_.clear();
    index_.clear();
  }
  size_t size() const { return items_.size(); }
  auto begin() { return items_.begin(); }
  auto end() { return items_.end(); }
  auto begin() const { return items_.begin(); }
  auto end() const { return items_.end(); }

 private:
  std::vector<std::pair<std::string, T>> items_;
  std::unordered_map<std::string, size_t> index_;
};

}  // namespace game
