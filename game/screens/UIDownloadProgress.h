#pragma once
#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace engine {
class Button;
class Slider;
class Text;
}  // namespace engine

namespace game {

class AssetBundleMeta;

// How far a download is. One that ends within a moment never shows.
class UIDownloadProgress : public Component {
  COMPONENT(UIDownloadProgress, Component)
 public:
  bool isCanceled = false;  // since it was displayed last

  void Display(const std::string& desc);
  void Hide();
  void SetProgress(float progress);
  void SetDesc(const std::string& desc);
  void Follow(AssetBundleMeta* download);  // the cancel button ends this one too
  void OnCancel();

 private:
  Routine ShowAfterBuffer();
  Ref<SceneObject> visualRoot;
  Ref<Button> cancelButton;
  Ref<Slider> progressSlider;
  Ref<Text> downloadSizeText;
  bool pendingDisplay_ = false;
  Routine buffer_;
  std::vector<Ref<AssetBundleMeta>> downloads_;
};

}  // namespace game
