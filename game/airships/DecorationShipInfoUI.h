#pragma once
#include <vector>

#include "engine/scene/RectTransform.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/airships/DecorationInfoItemUI.h"

namespace game {

// Lets the player choose what stands at a place of the ship.
class DecorationShipInfoUI : public Component {
  COMPONENT(DecorationShipInfoUI, Component)
 public:
  // Comes with an event's own offer: "Get" leads there.
  static constexpr const char* kOnlyIapDecoration = "Decoration1029";

  void Show();
  void Hide();
  void HideAddRestoreCamera();
  void RefreshView(DecorationWholeData* group, DecorationSelectType seen);
  void UpdateSelectState(DecorationInfoItemUI* item);
  void SetGrounpInteractable(bool interactable);

  void OnReplaceClick();
  void OnExchangeClick();
  void OnGetClick();
  void OnBackClick() { HideAddRestoreCamera(); }
  void UIResponse_CycleLeft() { CycleDecorationShip(false); }
  void UIResponse_CycleRight() { CycleDecorationShip(true); }

 private:
  void UpdateItem(DecorationSelectType seen);
  void UpdateTokenCount();
  void UpdateButtonState();
  void CycleDecorationShip(bool forward);
  void GuideTo(DecorationInfoItemUI* item);

  Ref<Text> tokenText;
  Ref<SceneObject> tokenTextPanel;
  Needed<RectTransform> content;
  Needed<Text> title_habitat;
  Needed<SceneObject> button_Replace, button_Exchange, button_Equiped, Button_Get;
  Ref<Image> image;  // the tokens'
  Ref<CanvasGroup> grounpInteractable;
  DecorationWholeData* decorationWholeData = nullptr;
  std::vector<Ref<DecorationInfoItemUI>> decorationItemUIs;
  Ref<DecorationInfoItemUI> selectDecorationUI;
  int index = 0;  // of the places that the arrows go through
};

}  // namespace game
