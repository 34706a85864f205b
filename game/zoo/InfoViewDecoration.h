#pragma once
#include <vector>

#include "engine/scene/RectTransform.h"
#include "game/zoo/DecorationItemUI.h"
#include "game/zoo/InfoViewBase.h"

namespace game {

// What the enclosures of a kind can wear.
class InfoViewDecoration : public InfoViewBase {
  COMPONENT(InfoViewDecoration, InfoViewBase)
 public:
  void UpdateView() override;
  void UpdateSelectState(DecorationItemUI* item);
  void OnExchangeClick();
  void OnReplaceClick();

 protected:
  void OnUpdate() override;

 private:
  void UpdateDecorationItem();
  void UpdateTokenCount();
  void TeachReplacing();

  Needed<Text> genusTitle, currentLevelText;
  Ref<Text> tokenText;
  Ref<Image> tokenIcon;
  Ref<SceneObject> tokenTextPanel;
  Needed<RectTransform> content;
  Ref<SceneObject> replaceButton;
  Ref<DecorationItemUI> selectDecoration;
  std::vector<Ref<DecorationItemUI>> decorationItemUIs;
  int shownTokens_ = 0;
};

}  // namespace game
