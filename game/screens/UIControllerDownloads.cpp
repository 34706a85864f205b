#include "engine/core/Log.h"
#include "engine/scene/SceneObject.h"
#include "game/screens/UIController.h"
#include "game/screens/UIDownloadFailed.h"
#include "game/screens/UIDownloadProgress.h"
#include "game/screens/UIDownloadPrompt.h"

// The panels that ask for downloads, show how far they are and what went wrong.
namespace game {

UIDownloadPrompt* UIController::DisplayDownloadPrompt(const std::string& promptDesc) {
  if (!bundleNewDownloadPrompt) {
    Log::Error("Download prompt not assigned");
    return nullptr;
  }
  bundleNewDownloadPrompt->object()->SetActive(true);
  bundleNewDownloadPrompt->Display(promptDesc);
  return bundleNewDownloadPrompt.get();
}

void UIController::HideDownloadPrompt() {
  if (bundleNewDownloadPrompt)
    bundleNewDownloadPrompt->object()->SetActive(false);
  else
    Log::Error("Download prompt not assigned");
}

UIDownloadProgress* UIController::DisplayDownloadProgress(AssetBundleDownloadType downloadType,
                                                          const std::string& desc) {
  UIDownloadProgress* panel = downloadType == AssetBundleDownloadType::NewContent
                                  ? bundleNewDownloadProgress.get()
                                  : bundleMissingDownloadProgress.get();
  if (panel) panel->Display(desc);
  return panel;
}

void UIController::HideDownloadProgress() {
  if (bundleMissingDownloadProgress) bundleMissingDownloadProgress->Hide();
  if (bundleNewDownloadProgress) bundleNewDownloadProgress->Hide();
}

void UIController::SetDownloadProgress(float progress) {
  if (bundleMissingDownloadProgress) bundleMissingDownloadProgress->SetProgress(progress);
  if (bundleNewDownloadProgress) bundleNewDownloadProgress->SetProgress(progress);
}

void UIController::SetDownloadProgressDesc(const std::string& desc) {
  if (bundleMissingDownloadProgress) bundleMissingDownloadProgress->SetDesc(desc);
  if (bundleNewDownloadProgress) bundleNewDownloadProgress->SetDesc(desc);
}

UIDownloadFailed* UIController::DisplayDownloadFailedPrompt(AssetBundleMeta* sourceMeta,
                                                            AssetBundleDownloadType downloadType) {
  UIDownloadFailed* panel = downloadType == AssetBundleDownloadType::NewContent
                                ? bundleNewDownloadFailed.get()
                                : bundleMissingDownloadFailed.get();
  if (panel) panel->Display(sourceMeta, downloadType);
  return panel;
}

void UIController::HideDownloadFailedPrompt() {
  if (bundleMissingDownloadFailed) bundleMissingDownloadFailed->Hide();
  if (bundleNewDownloadFailed) bundleNewDownloadFailed->Hide();
}

}  // namespace game
