#pragma once
#include "engine/scene/SceneObject.h"
#include "game/customisation/CharacterEquipmentUIBase.h"

namespace engine {
class Text;
}

namespace game {

class LassoData;
class LassoSelectionButtonUI;
class TryOnRow;

// All lassos in a row; the rider swings the one in the middle.
class LassoSelectionScreenUI : public CharacterEquipmentUIBase {
  COMPONENT(LassoSelectionScreenUI, CharacterEquipmentUIBase)
 public:
  void ScrollViewMoved();
  void CenterOn(const std::string& id);
  void UpdateButtonState();
  void EquipOnclick() override;
  void GetTryTimesOnclick() override;

  Needed<LassoSelectionButtonUI> lassoSelectionButtonUI;

 protected:
  void OnEnable() override;
  void OnDisable() override;

 private:
  LassoData* Center() const;  // null before the first time
  void RefreshView();
  Routine CountDown();  // until the event of a lasso ends

  Needed<TryOnRow> row;
  Needed<Text> lassoNameText, tryTipText, collectedCount, skillDecText, timer;
  Needed<SceneObject> timePanel, LassoNew;
  Routine timeEnumerator;
};

}  // namespace game
