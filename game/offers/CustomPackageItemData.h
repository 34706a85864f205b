#pragma once
#include <string>
#include <vector>

#include "game/core/save/PersistentValue.h"

namespace game {

// What the player has done with a pack whose contents can be chosen: which rewards are chosen, and
// how often it was bought.
class CustomPackageItemData {
 public:
  CustomPackageItemData(const std::string& campaign, const std::string& product);
  int times() const { return times_; }                              // that it was bought
  const std::vector<std::string>& items() const { return items_; }  // chosen; "" for none yet
  std::string GetItem(size_t slot) const { return slot < items_.size() ? items_[slot] : ""; }

  // The caller saves.
  void Choose(std::vector<std::string> rewards);
  void Bought();  // the next one is chosen anew

 private:
  void Sync();
  int times_ = 0;
  std::vector<std::string> items_;
  CloudString data;  // "2|few_coins|zebra5"
};

}  // namespace game
