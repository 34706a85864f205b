/*
 * Keeps assets of different types in one map and hands them out by type, next to a map of the
 * requests for them. GetResource finds the entry, then checks that it holds the type asked for.
 */
#pragma once
#include <map>
#include <memory>
#include <string>

#include "game/core/bundles/AssetRequest.h"

namespace game {

// What was loaded from one bundle, and what is being loaded, by the path it was asked for with.
class AssetBundleResourceCache {
 public:
  // Also true for an entry whose object is gone; only GetResource finds that out.
  bool Contains(const std::string& path) const { return resourceCache_.contains(path); }
  bool Requested(const std::string& path) const { return requestCache_.contains(path); }

  void AddResource(const std::string& path, Asset resource);
  template <class T>
  AssetRef<T> GetResource(const std::string& path) const {
    const Asset* resource = Find(path);
    if (!resource) return {};
    // Empty when the entry holds another type. Find has already left out dead entries, so an empty
    // result here means a wrong type.
    AssetRef<T> found = AssetAs<T>(*resource);
    if (!found) SayWrongType(AssetKind<T>::name);
    return found;
  }
  void RemoveResource(const std::string& path);

  void AddRequest(const std::string& path, std::shared_ptr<AssetRequest> request);
  std::shared_ptr<AssetRequest> GetRequest(const std::string& path) const;
  void RemoveRequest(const std::string& path);

 private:
  // The pointer leads into the map and holds until that entry is erased.
  const Asset* Find(const std::string& path) const;
  static void SayWrongType(const char* type);
  std::map<std::string, Asset> resourceCache_;
  std::map<std::string, std::shared_ptr<AssetRequest>> requestCache_;
};

}  // namespace game
