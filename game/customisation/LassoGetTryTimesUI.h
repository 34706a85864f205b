#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

class LassoData;
class LassoTryItem;

// The window with every way to get a lasso, or tries with it.
class LassoGetTryTimesUI : public Component {
  COMPONENT(LassoGetTryTimesUI, Component)
 public:
  void Show();
  void Hide();
  void ShowFor(LassoData& lasso);
  void ShowFreePanel();  // the lesson's present alone
  void OnBackClick();
  static void GoTo(LassoData& lasso);  // where it is to be had: VIP, an event, ...

  bool isTutortal = false;

 private:
  void Clear();
  void RefreshView(LassoData& lasso);
  void ShowName(const LassoData& lasso);
  LassoTryItem* AddItem(const Ref<SceneObject>& item);

  Needed<SceneObject> DescribesPanel;                                               // the list
  Needed<SceneObject> videoPanel, coinPanel, moneyPanel, acticityPanel, freePanel;  // its templates
  Ref<SceneObject> activityEnd;  // says that the activity is over
};

}  // namespace game
