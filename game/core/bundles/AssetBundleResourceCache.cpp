/*
 * Stores loaded assets and requests in two maps under the path exactly as given, letter case
 * included. The maps don't update each other: adding a resource leaves its request in place.
 * Misuse, such as an empty path or a null value, is logged and ignored instead of thrown.
 */
#include "game/core/bundles/AssetBundleResourceCache.h"

#include "engine/core/Log.h"
#include "engine/scene/SceneObject.h"

namespace game {
namespace {

// Nothing was there, or what was there has been destroyed.
bool IsGone(const Asset& asset) {
  // An asset can be empty in two ways: the variant holds no type at all, or it holds a reference
  // that is null.
  return std::visit(
      [](const auto& held) {
        if constexpr (std::is_same_v<std::decay_t<decltype(held)>, std::monostate>)
          return true;
        else
          return !held;
      },
      asset);
}

bool HasPath(const std::string& path) {
  if (path.empty()) Log::Error("ResourceCache: Asset path is empty");
  return !path.empty();
}

}  // namespace

void AssetBundleResourceCache::AddResource(const std::string& path, Asset resource) {
  if (!HasPath(path)) return;
  if (IsGone(resource)) {
    Log::Error("ResourceCache: Resource obj is null");
    return;
  }
  // operator[] makes an empty entry for a new path, and that counts as gone, so new paths and
  // destroyed objects are both filled here. A live entry is kept and the newcomer dropped.
  Asset& known = resourceCache_[path];
  if (IsGone(known))
    known = std::move(resource);
  else
    Log::Warning("ResourceCache: Resource is already added ({})", path);
}

const Asset* AssetBundleResourceCache::Find(const std::string& path) const {
  const auto found = resourceCache_.find(path);
  if (found == resourceCache_.end()) return nullptr;
  // A destroyed object's entry stays in the map, so Contains is still true while this gives
  // nullptr. LoadAsset then loads again, and AddResource fills the old entry.
  if (!IsGone(found->second)) return &found->second;
  Log::Warning("ResourceCache: Loaded resource is null ({})", path);
  return nullptr;
}

void AssetBundleResourceCache::SayWrongType(const char* type) {
  Log::Error("ResourceCache: Loaded resource cann't be cast to {}", type);
}

void AssetBundleResourceCache::RemoveResource(const std::string& path) {
  if (HasPath(path) && resourceCache_.erase(path) == 0)
    Log::Warning("ResourceCache: Resource wasn't found in cache)");
}

void AssetBundleResourceCache::AddRequest(const std::string& path,
                                          std::shared_ptr<AssetRequest> request) {
  if (!HasPath(path)) return;
  // try_emplace does not replace: the first request for a path stays, and a second one is only
  // reported.
  if (!request)
    Log::Error("ResourceCache: Request is null");
  else if (!requestCache_.try_emplace(path, std::move(request)).second)
    Log::Warning("ResourceCache: Resource is already requested ({})", path);
}

std::shared_ptr<AssetRequest> AssetBundleResourceCache::GetRequest(const std::string& path) const {
  // A missing request is no error here, as LoadAsset asks before it knows whether there is one.
  const auto found = requestCache_.find(path);
  return found == requestCache_.end() ? nullptr : found->second;
}

void AssetBundleResourceCache::RemoveRequest(const std::string& path) {
  if (HasPath(path) && requestCache_.erase(path) == 0)
    Log::Warning("ResourceCache: Resource wasn't found in cache)");
}

}  // namespace game
