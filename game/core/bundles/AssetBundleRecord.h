#pragma once
#include <map>
#include <string>

#include "game/Game.h"

namespace game {

// Which version of each bundle lies on this phone, kept in the settings store.
class AssetBundleRecord {
 public:
  AssetBundleRecord() { Initialization(); }
  void Initialization();
  bool IsVersionCached(const std::string& bundlePath, int version) const;
  void RecordVersionCache(const std::string& bundlePath, int version);
  void Forget(const std::string& bundlePath);
  void SaveRecord() const;

 private:
  static constexpr const char* recordKey = "Kalto_AB_Record";
  std::map<std::string, int> versions_;  // by bundle path
};

}  // namespace game
