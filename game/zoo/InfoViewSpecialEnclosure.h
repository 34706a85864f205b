#pragma once
#include "game/zoo/InfoViewBase.h"

namespace game {

// What the zoo tells of the homes of epic and of VIP animals.
class InfoViewSpecialEnclosure : public InfoViewBase {
  COMPONENT(InfoViewSpecialEnclosure, InfoViewBase)
 public:
  void OnTabPressed() override;
  void UpdateView() override;

 private:
  Needed<Text> title;
  Ref<SceneObject> EpicView, VIPView;  // one of these two
};

}  // namespace game
