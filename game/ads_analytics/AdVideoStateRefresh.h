#pragma once
#include <functional>

#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

class ButtonFlash;

// Keeps the button of a video true: it looks every few seconds whether there is one to show, and
// anew after each video.
class AdVideoStateRefresh : public Component {
  COMPONENT(AdVideoStateRefresh, Component)
 public:
  // Takes whether one is ready; true: it has shown that itself.
  using AdRefreshCall = std::function<bool(bool isReady)>;
  void SetAdRefreshCall(AdRefreshCall callback) { adRefreshCall = std::move(callback); }

  virtual void RefreshState();
  void RefreshVideoState();
  Routine UpdateAdVideoState();

 protected:
  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;

  Ref<SceneObject> videoAdvertObj, noVideoAdvertObj;
  Ref<ButtonFlash> buttonFlash;
  AdRefreshCall adRefreshCall;
  float interval = 3;  // seconds
  bool adIsReady = false;

 private:
  Routine loop_;
};

}  // namespace game
