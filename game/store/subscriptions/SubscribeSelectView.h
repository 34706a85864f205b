#pragma once
#include <functional>
#include <vector>

#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

class SubsribeRewardUI;
struct SubscribeModel;

// Leafs through the subscriptions. Each has a page of its own, and what plays when it opens.
class SubscribeSelectView : public Component {
  COMPONENT(SubscribeSelectView, Component)
 public:
  using SelectDelegate = std::function<void(const SubscribeModel&)>;
  void SetSelectDelegate(SelectDelegate call) { selectDelegate = std::move(call); }
  // The first page takes the place of one that is missing, or when there are no arrows.
  void SelectIndex(int index);
  void OnLeftClick() { Turn(-1); }
  void OnRightClick() { Turn(1); }
  void OnLionClick() { Trigger(0); }
  void OnLambClick() { Trigger(1); }

 private:
  void Turn(int step);
  void Trigger(int index);
  void RefreshUiAction(const SubscribeModel& model);

  Needed<Transform> uiActionTrans;  // where it plays
  Ref<SceneObject> buttonsObject;   // the arrows
  Ref<SceneObject> selectImage;     // stays once it has played
  std::vector<Ref<SubsribeRewardUI>> subsribeRewardUIs;
  SelectDelegate selectDelegate;
  Ref<SceneObject> uiAction;
  int currentSelectIndex = -1;
};

}  // namespace game
