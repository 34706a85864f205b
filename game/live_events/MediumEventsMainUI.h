#pragma once
#include <vector>

#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "engine/ui/LayoutElement.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

class MediumEventsMainItemUI;

// The tasks of these days, in the colours of the first.
class MediumEventsMainUI : public Component {
  COMPONENT(MediumEventsMainUI, Component)
 public:
  void Refresh();
  void Close();

 private:
  Needed<Transform> scrollContent;
  Needed<LayoutElement> room;  // that the tasks have
  Needed<Image> icon;
  Needed<Text> titleTxt, descTxt, timerTxt;
  std::vector<Ref<Image>> foreImgList, shadowImgList, bgImgList;
  Needed<MediumEventsMainItemUI> templateMainItemUI;
};

}  // namespace game
