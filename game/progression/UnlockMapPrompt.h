#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/ui/Scrollbar.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

class ShopRefresh;

// Offers the way to the next stop for money.
class UnlockMapPrompt : public Component {
  COMPONENT(UnlockMapPrompt, Component)
 public:
  void ShowLevelSelect() { SetLevelSelect(true); }
  void HideLevelSelect() { SetLevelSelect(false); }
  void Scroll();  // to the area that was reached last
  void OnReplaceIap();
  void Close();

 protected:
  void OnCreate() override;
  void OnEnable() override;

 private:
  void SetLevelSelect(bool shown) {
    if (_levelSelect) _levelSelect->SetActive(shown);
  }
  Ref<ShopRefresh> _data;  // the button that buys it
  Ref<SceneObject> _levelSelect;
  Ref<Scrollbar> _scrollBar;
  Ref<Text> _descText, _noteText;
};

}  // namespace game
