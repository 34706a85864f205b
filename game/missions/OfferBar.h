#pragma once
#include <functional>
#include <string>

#include "engine/core/Curve.h"
#include "engine/draw/Texture.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "engine/ui/LayoutElement.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

class UIMissionViewOfferPage;

// A line in a list of the results, with a button or without. It grows into the list and shrinks
// away again.
class OfferBar : public Component {
  COMPONENT(OfferBar, Component)
 public:
  using ClickDelegate = std::function<void(UIMissionViewOfferPage*)>;

  void ShowOffer(const std::string& text, SpriteRef icon, bool fullWidth);
  // The button has an icon; a second one may picture what there is to have.
  void ShowOffer(const std::string& text, SpriteRef icon, SpriteRef content, ClickDelegate action);
  Routine RevealBar();
  Routine HideBar();
  void OnAdVideoClick();

  Ref<Text> offerText, fullWidthText;
  Ref<SceneObject> button;
  Ref<LayoutElement> layout;

 protected:
  void OnEnable() override;

  Ref<Image> buttonIcon, descIcon, star;
  Vec2 defaultTextPosition{-150, 0};  // beside the button

 private:
  Routine Grow(Curve curve, float end);
  ClickDelegate clickDelegate;
};

}  // namespace game
