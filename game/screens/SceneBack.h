#pragma once
#include <memory>
#include <string>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

struct BackMethodInfo;

// On a screen that wants the back key for itself, wherever the game is. The newest gets it first.
class SceneBack : public Component {
  COMPONENT(SceneBack, Component)
 public:
  // Means: only hide the target's object.
  static constexpr const char* DefaultMethodName = "DefaultMethodName";

  void BackPressed();  // hides it

 protected:
  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  Ref<Component> obExecution;  // none: the UIBack beside it
  std::string szMethodName;    // a handler of it; none: DefaultMethodName
  std::shared_ptr<BackMethodInfo> methodInfo;
};

}  // namespace game
