#pragma once
#include <string>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace engine {
class Button;
class Image;
class Text;
}  // namespace engine

namespace game {

// Each is four colours of the palette: "green", "greenDark", "greenLight", "greenPale". Grey is
// what is switched off.
NAMED_ENUM(ButtonSkin, blue, green, grey, yellow, orange, red, purple, habitat, animal, purchase,
           capture, xmas, cny, bossOrange)

// A button in one of the palette's skins, which turns grey when it is switched off.
// "UI/buttons/..." has it.
class KaltoButton : public Component {
  COMPONENT(KaltoButton, Component)
 public:
  using ButtonSkin = game::ButtonSkin;

  // From a tool (isEditor) the skin to return to stays as it was.
  void SetButtonSkin(ButtonSkin skin, bool isEditor = false);
  void UpdateButtonSkin();
  ButtonSkin GetButtonSkin() const { return _buttonSkin; }
  // isOnlySkin: it looks so, but still answers taps.
  void SetEnable(bool enable, bool isOnlySkin = false);
  bool IsEnable();
  void SetText(const std::string& text);  // an empty one changes nothing
  static void SetImageColor(Image* image, const std::string& key);
  static void SetTextColor(Text* text, const std::string& key);

 protected:
  void OnCreate() override { Prepare(); }

 private:
  void Prepare();  // buttons are often set up before they are first shown
  bool prepared_ = false;
  ButtonSkin _buttonSkin = ButtonSkin::blue;
  ButtonSkin _oldButtonSkin = ButtonSkin::blue;      // to return to
  ButtonSkin _currentButtonSkin = ButtonSkin::blue;  // whose colours it has
  Ref<Button> _button;
  bool _isEnable = true;
  Ref<Text> _buttonText;
  Ref<Image> _button_under, _button_topface, _button_inset, _button_hilight, _button_icon;
};

}  // namespace game
