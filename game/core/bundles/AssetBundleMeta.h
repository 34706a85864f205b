#pragma once
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Names.h"
#include "engine/scene/Component.h"
#include "game/core/bundles/AssetBundleResourceCache.h"

namespace engine {
class Bundle;
}

namespace game {

NAMED_ENUM(AssetBundleStatus, Unloaded, Loaded, Downloading, Broken)
// New content is asked for before it is downloaded; what is missing comes without a question.
NAMED_ENUM(AssetBundleDownloadType, NewContent, MissingContent)

// The download that a world's content comes in. It stands beside the world's WorldMeta.
// AssetBundleManager::DownloadBundle makes its assets available: a caller waits until the status is
// Loaded, and gives up when it is neither that nor Downloading.
class AssetBundleMeta : public Component {
  COMPONENT(AssetBundleMeta, Component)
 public:
  std::string bundlePath;  // on the server and on the phone: "worlds/greatwall"
  int version = -1;        // that this build of the game needs; a higher one is downloaded anew
  AssetBundleStatus status = AssetBundleStatus::Unloaded;
  std::shared_ptr<Bundle> bundle;  // while it is loaded
  bool isCanceled = false;         // the player has ended the download under way

  // Called with this record when its assets are there: at once if they are.
  void AddBundleLoadedEventHandler(Object* owner, std::function<void(AssetBundleMeta*)> handler);
  std::string GetMapName() const;  // "greatwall"

  // Assets by their path, in any letter case and with the ending they have in lists:
  // LoadAsset<SceneObject>("Worlds/greatwall/greatwallWorld.prefab"). Empty when there is none.
  template <class T>
  AssetRef<T> LoadAsset(const std::string& assetPath) {
    if (resourceCache_.Contains(assetPath))
      if (AssetRef<T> known = resourceCache_.GetResource<T>(assetPath)) return known;
    AssetRef<T> asset;
    if (const auto request = resourceCache_.GetRequest(assetPath); request && request->isDone())
      asset = AssetAs<T>(request->asset());
    if (!asset && bundle) asset = AssetKind<T>::Load(ResourcePath(assetPath));
    if (asset) resourceCache_.AddResource(assetPath, asset);
    return asset;
  }
  SceneObject* LoadAsset(const std::string& assetPath) {
    return LoadAsset<SceneObject>(assetPath).get();
  }
  template <class T>
  std::shared_ptr<AssetRequest> LoadAssetAync(const std::string& assetPath) {
    if (resourceCache_.Contains(assetPath))
      if (AssetRef<T> known = resourceCache_.GetResource<T>(assetPath))
        return std::make_shared<AssetRequest_Preloaded>(known);
    if (auto request = resourceCache_.GetRequest(assetPath)) return request;
    if (!bundle) return nullptr;
    auto request = std::make_shared<AssetRequest_Bundle>(AssetLoad::Of<T>(ResourcePath(assetPath)));
    resourceCache_.AddRequest(assetPath, request);
    return request;
  }
  void UnloadAsset(const std::string& assetPath);  // only forgets it: objects made of it stay

  // The end of every download.
  void OnBundleLoaded(std::shared_ptr<Bundle> loaded, AssetBundleDownloadType downloadType,
                      const std::string& error, bool wasCanceled);
  void LoadFaildAnalytic() const;

 private:
  struct Listener {
    Ref<Object> owner;
    std::function<void(AssetBundleMeta*)> call;
  };
  void Tell(const Listener& listener);
  std::string ResourcePath(const std::string& assetPath) const;
  std::vector<Listener> onBundleLoaded_;
  AssetBundleResourceCache resourceCache_;
};

}  // namespace game
