#pragma once
#include "engine/scene/Component.h"
#include "game/core/bundles/AssetBundleMeta.h"

namespace game {

// Says that a download has failed, and offers to try again. While it shows, the download counts as
// busy, so that its callers go on waiting.
class UIDownloadFailed : public Component {
  COMPONENT(UIDownloadFailed, Component)
 public:
  Ref<AssetBundleMeta> downloadMeta;
  AssetBundleDownloadType downloadType = AssetBundleDownloadType::NewContent;

  void Display(AssetBundleMeta* meta, AssetBundleDownloadType type);
  void Hide();
  void OnRetry();
  void OnCancel();

 protected:
  void OnDestroy() override;

 private:
  void Release();  // nobody answers for the download any longer
};

}  // namespace game
