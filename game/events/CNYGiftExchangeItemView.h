#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"
#include "game/events/CNYGiftExchangeModel.h"

namespace engine {
class Text;
}

namespace game {

class GoodsPicture;

// One thing that the New Year's tokens are exchanged for.
class CNYGiftExchangeItemView : public Component {
  COMPONENT(CNYGiftExchangeItemView, Component)
 public:
  void UpdateView(const CNYGiftExchangeModel& row);
  void RefreshView();  // whether it can be had
  void OnExchangeClick();

 private:
  Needed<Text> nameTxt, costTxt, grayTxt;
  Needed<GoodsPicture> modeNode;
  Needed<SceneObject> exchangeBtn, exchangedBtn;  // the second is grey, and says why
  CNYGiftExchangeModel _model;
};

}  // namespace game
