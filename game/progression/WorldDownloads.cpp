// Worlds that do not come with the game are fetched before the airship reaches them.
#include "game/airships/ZooAirshipManager.h"
#include "game/core/bundles/AssetBundleManager.h"
#include "game/progression/ZooAirshipUpgradeControllerBase.h"
#include "game/run/WorldMeta.h"

namespace game {

// Null when nothing is missing.
static AssetBundleMeta* MissingBundle(const WorldMeta* world) {
  return world && world->isUsingAssetBundle() &&
                 !AssetBundleManager::Instance()->IsBundleCached(world->assetBundleMeta.get())
             ? world->assetBundleMeta.get()
             : nullptr;
}
AssetBundleMeta* ZooAirshipUpgradeControllerBase::MissingBundleOf(Area area) {
  return IsAreaUnlocked(area) ? MissingBundle(WorldOf(area)) : nullptr;
}
bool ZooAirshipUpgradeControllerBase::IsWorldDownloadRequired(Area area) {
  return area != LastUnlockedArea() && MissingBundle(WorldOf(area));
}

Routine ZooAirshipUpgradeControllerBase::DownloadWorldContent(Area area) {
  contentDownloadStatus = ContentDownloadStatus::incomplete;
  const WorldMeta* world = WorldOf(area);
  const Ref<AssetBundleMeta> bundle = AssetBundleManager::Instance()->DownloadBundle(
      world ? world->assetBundleMeta.get() : nullptr, AssetBundleDownloadType::NewContent);
  while (bundle && bundle->status == AssetBundleStatus::Downloading) co_await NextFrame();
  contentDownloadStatus = bundle && bundle->status == AssetBundleStatus::Loaded
                              ? ContentDownloadStatus::complete
                              : ContentDownloadStatus::error;
}

// Ends with an error when the player gives up; the zoo then stays as it is, and may be tried again.
Routine ZooAirshipUpgradeControllerBase::DownloadMissingBundles() {
  const auto airships = ZooAirshipManager::Instance();
  for (const Area area : areaUnlockOrder) {
    if (!MissingBundleOf(area)) continue;
    co_await DownloadWorldContent(area);
    if (contentDownloadStatus == ContentDownloadStatus::complete) continue;
    airships->missingBundleStatus = ContentDownloadStatus::error;
    co_return;
  }
  airships->missingBundleStatus = ContentDownloadStatus::complete;
}

}  // namespace game
