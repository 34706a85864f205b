#include "game/screens/SceneBack.h"

#include "engine/scene/SceneObject.h"
#include "game/screens/BackMethodInfo.h"
#include "game/screens/UIBack.h"
#include "game/screens/UIControllerManager.h"

namespace game {

FIELDS(SceneBack, obExecution, szMethodName)
HANDLERS(SceneBack, BackPressed)

void SceneBack::OnCreate() {
  if (const auto panel = Get<UIBack>(); panel && !obExecution) {
    obExecution = panel;
    szMethodName = "Hide";
  }
  if (!obExecution) return;
  if (szMethodName.empty()) szMethodName = DefaultMethodName;
  methodInfo = std::make_shared<BackMethodInfo>(BackMethodInfo{obExecution, szMethodName});
}

void SceneBack::OnEnable() {
  if (methodInfo) UIControllerManager::listBackInfoList.push_back(methodInfo);
}

void SceneBack::OnDisable() { std::erase(UIControllerManager::listBackInfoList, methodInfo); }

void SceneBack::BackPressed() { obExecution->object()->SetActive(false); }

}  // namespace game
