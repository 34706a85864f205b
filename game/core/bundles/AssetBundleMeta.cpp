/*
 * Takes the result of a bundle's download, keeps its status and tells the registered listeners.
 * OnBundleLoaded sets the status first, then either stores the bundle and calls the listeners, or
 * reports the failure and shows a prompt. Assets are kept by path in the resource cache, and
 * ResourcePath turns a listed path into the one that the loaders take.
 */
#include "game/core/bundles/AssetBundleMeta.h"

#include "engine/core/Bundle.h"
#include "engine/core/Log.h"
#include "game/ads_analytics/ResourceLoadingAnalyticConstants.h"
#include "game/core/KaltoEventManager.h"
#include "game/events/SpecialEventManager.h"
#include "game/events/SpecialEvent_Christmas.h"
#include "game/run/GM.h"
#include "game/screens/UIController.h"

namespace game {

FIELDS(AssetBundleMeta, bundlePath, version)

void AssetBundleMeta::AddBundleLoadedEventHandler(Object* owner,
                                                  std::function<void(AssetBundleMeta*)> handler) {
  if (!owner || !handler) return;
  // Owners may be destroyed while they wait; their entries are dropped at the next registration,
  // and until then Tell skips them.
  std::erase_if(onBundleLoaded_, [](const Listener& l) { return !l.owner; });
  onBundleLoaded_.push_back({owner, std::move(handler)});
  // A copy is passed because the handler may register another one, and that can move the vector's
  // elements while it runs.
  if (status == AssetBundleStatus::Loaded) Tell(Listener(onBundleLoaded_.back()));
}

void AssetBundleMeta::Tell(const Listener& listener) {
  if (!listener.owner) return;
  // A handler that throws is logged, and the listeners after it still get their turn.
  try {
    listener.call(this);
  } catch (...) {
    Log::Exception("loaded bundle " + bundlePath);
  }
}

std::string AssetBundleMeta::GetMapName() const {
  // "worlds/greatwall" has its slash at 6, so the name starts at 7. Without a slash, npos + 1
  // wraps to 0.
  return bundlePath.substr(bundlePath.find('/') + 1);  // without one: all of it
}

// What the game makes of tables, such as animals, is no file of the bundle and has no other name.
std::string AssetBundleMeta::ResourcePath(const std::string& assetPath) const {
  // Needs a loaded bundle: both loading templates check the pointer before they call this.
  const std::string path = bundle->Find(assetPath);
  return path.empty() ? WithoutEnding(assetPath) : path;
}

void AssetBundleMeta::UnloadAsset(const std::string& assetPath) {
  // A path can be in both maps, since LoadAsset stores the result and leaves the request. The
  // checks avoid the warning for removing an unknown path.
  if (resourceCache_.Contains(assetPath)) resourceCache_.RemoveResource(assetPath);
  if (resourceCache_.Requested(assetPath)) resourceCache_.RemoveRequest(assetPath);
}

void AssetBundleMeta::OnBundleLoaded(std::shared_ptr<Bundle> loaded,
                                     AssetBundleDownloadType downloadType, const std::string& error,
                                     bool wasCanceled) {
  using enum AssetBundleStatus;
  const bool isGood = loaded && error.empty();
  // Canceling wins over the result: even a bundle that arrived is not stored then, and neither
  // listeners nor a failure prompt follow.
  status = wasCanceled ? Unloaded : isGood ? Loaded : Broken;
  const Ref<UIController> screens = UIController::Instance();
  if (screens) screens->HideDownloadProgress();
  if (wasCanceled) return;
  if (isGood) {
    bundle = std::move(loaded);
    // A copy is walked because handlers may register others. The status is already Loaded, so a
    // newcomer is told at once and not a second time here. Listeners stay registered for later
    // loads.
    for (const Listener& listener : std::vector(onBundleLoaded_)) Tell(listener);
    return;
  }
  LoadFaildAnalytic();
  Log::Warning("Failed to load bundle:{}", error.empty() ? "Unknown" : error);
  if (screens) screens->DisplayDownloadFailedPrompt(this, downloadType);
}

void AssetBundleMeta::LoadFaildAnalytic() const {
  using Names = ResourceLoadingAnalyticConstants;
  const bool isWinter = GM::Instance()->activeWorldState() == ActiveWorldState::Special_Event &&
                        SpecialEventManager::Instance()->IsActiveEvent<SpecialEvent_Christmas>();
  KaltoEventManager::Instance()->PostNotify(
      KaltoEventKey::CUSTOM_RESOURCE_ANALYTIC,
      KaltoAny(isWinter ? std::string(Names::WINTER_FESTIVAL_FAILED)
                        : fmt::format(fmt::runtime(Names::MAP_FAILED), GetMapName())));
}

}  // namespace game
