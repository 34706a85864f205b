#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {

// The window in which the New Year's tokens are exchanged.
class CNYGiftExchangeView : public Component {
  COMPONENT(CNYGiftExchangeView, Component)
 protected:
  void OnCreate() override;
  void OnEnable() override;

 private:
  void RefreshView();

  Needed<Text> _acerCoutTxt;  // tokens
  Needed<Image> acerIcon;
  Needed<Transform> _contentTrans;
  Needed<SceneObject> item;  // template of a thing in it
};

}  // namespace game
