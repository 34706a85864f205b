#pragma once
#include <string>

#include "engine/core/Names.h"
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace engine {
class Text;
}

namespace game {

NAMED_ENUM(LoadType, Blue, Black)

// Covers the screens of the Chinese editions while a login or the like is under way. When no answer
// comes, the player is told so after a while and can go on.
class KaltoLoad : public Component {
  COMPONENT(KaltoLoad, Component)
 public:
  static void ShowKaltoLoad(const std::string& message, LoadType type);
  static void HideKaltoLoad();
  void SetText(const std::string& str);
  void SetType(LoadType type);

 protected:
  void OnCreate() override;
  void OnUpdate() override;
  void OnFocus(bool focused) override;

 private:
  static constexpr int MaxTimes = 80;  // frames until the dots change
  Needed<Text> txt, staticTxt;         // with dots that move; for a few letters, without
  Needed<SceneObject> backgroudBlue, backgroudBlack;
  float waited_ = 0;  // seconds
  bool isWatched_ = true;
  int times = 0;
  size_t index = 0;
  std::string loadStr[4];
  std::string loadingStr;
};

}  // namespace game
