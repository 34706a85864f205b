#pragma once
#include <functional>

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/live_events/SpecialBossData.h"

namespace game {

// A boss to choose.
class SpecialBossMainSelectItemUI : public Component {
  COMPONENT(SpecialBossMainSelectItemUI, Component)
 public:
  using SelectDelegate = std::function<void(const SpecialBossDataRef&)>;
  void RefreshView(const SpecialBossDataRef& boss);
  void UpdateSelect(const SpecialBossDataRef& chosen);
  void SetSelect(bool selected);
  void SetSelectDelegate(SelectDelegate call) { selectDelegate = std::move(call); }
  void OnSelectClick();

 private:
  Needed<Text> titleTxt;
  Needed<Image> bossIcon;
  Needed<Button> selectButton;
  Needed<SceneObject> SelectedObj, UnselectObj;
  Color selectColor, unselectColor;          // of the picture
  Color selectTextColor, unselectTextColor;  // of the name
  SpecialBossDataRef specialBossData;
  SelectDelegate selectDelegate;
};

}  // namespace game
