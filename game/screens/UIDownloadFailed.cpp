#include "game/screens/UIDownloadFailed.h"

#include "engine/core/Log.h"
#include "engine/scene/SceneObject.h"
#include "game/core/bundles/AssetBundleManager.h"
#include "game/screens/UIController.h"
#include "game/screens/UIDownloadProgress.h"

namespace game {

FIELDS(UIDownloadFailed)
HANDLERS(UIDownloadFailed, OnRetry, OnCancel)

void UIDownloadFailed::Display(AssetBundleMeta* meta, AssetBundleDownloadType type) {
  if (downloadMeta && downloadMeta.get() != meta) Release();  // only one can be shown
  downloadMeta = meta;
  downloadType = type;
  if (meta) meta->status = AssetBundleStatus::Downloading;
  object()->SetActive(true);
}

void UIDownloadFailed::Hide() { object()->SetActive(false); }

void UIDownloadFailed::OnRetry() {
  if (!downloadMeta) {
    Log::Error("No Download meta set for retry");
    return;
  }
  const Ref<AssetBundleMeta> meta = downloadMeta;
  const Ref<UIController> screens = UIController::Instance();
  screens->HideDownloadFailedPrompt();
  UIDownloadProgress* progress = screens->DisplayDownloadProgress(downloadType, "");
  Release();
  AssetBundleManager::Instance()->DownloadBundle(meta.get(), downloadType);
  if (progress) progress->Follow(meta.get());
}

void UIDownloadFailed::OnCancel() {
  if (!downloadMeta) Log::Error("No Download meta set for retry");
  Release();
  UIController::Instance()->HideDownloadFailedPrompt();
}

void UIDownloadFailed::OnDestroy() { Release(); }

void UIDownloadFailed::Release() {
  if (downloadMeta && downloadMeta->status == AssetBundleStatus::Downloading)
    downloadMeta->status = AssetBundleStatus::Unloaded;
  downloadMeta = nullptr;
}

}  // namespace game
