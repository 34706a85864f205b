#include "game/screens/UIVisibleOnCondition.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"
#include "game/screens/UIController.h"

namespace game {

FIELDS(UIVisibleOnCondition)

void UIVisibleOnCondition::OnCreate() {
  UIController::Instance()->RegisterUIVisibleConditionComponent(this);
  RunCondition();
}

void UIVisibleOnCondition::RunCondition() {
  const auto all = object()->GetAll<UIVisibleOnCondition>();
  object()->SetActive(std::all_of(all.begin(), all.end(),
                                  [](UIVisibleOnCondition* c) { return c->ShouldBeVisible(); }));
}

}  // namespace game
