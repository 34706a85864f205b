#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/Game.h"
#include "game/airships/DecorationSelectType.h"

namespace game {

class DecorationData;
class DecorationWholeData;

// One decoration in a list: its picture, and its name or its price in an event's tokens.
class DecorationItemBaseUI : public Component {
  COMPONENT(DecorationItemBaseUI, Component)
 public:
  // `level` is that of the enclosure, for its usual look.
  void RefreshView(DecorationWholeData* group, int level, DecorationData* decoration,
                   DecorationSelectType seen);
  virtual void UpdateSelectState() {}  // it was chosen
  void OnSelectClick() { UpdateSelectState(); }
  void SetSelectState(bool isSelected);

  DecorationData* GetSelectDecorationData() const { return decorationData; }
  DecorationWholeData* GetGroup() const { return decorationWholeData; }
  DecorationSelectType GetSelectType() const { return decorationSelectType; }

 protected:
  void ShowPrice(bool shown);
  void ShowState(const std::string& text);  // none: hidden

  DecorationData* decorationData = nullptr;
  DecorationWholeData* decorationWholeData = nullptr;
  DecorationSelectType decorationSelectType = DecorationSelectType::none;

 private:
  Needed<Image> decorationIcon, selected, normal;
  Ref<Image> tokenIcon;
  Needed<Text> stateDec, cost;
  Needed<SceneObject> costPanel;
};

}  // namespace game
