#pragma once
#include <vector>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace engine {
class Image;
}

namespace game {

// Draws the player's eye to a button: it pulses, then a gleam runs over it, again and again. How,
// stands in the UIController.
class ButtonFlash : public Component {
  COMPONENT(ButtonFlash, Component)
 public:
  void Flash();  // once it is shown, if it is hidden
  void StopFlash();
  void SetOriginalColors();  // takes the present colours as those to return to
  bool IsFlashing() const { return flashing_; }

  bool autoFlash = false;      // whenever it is shown
  bool autoFlashOnce = false;  // when it is shown next

 protected:
  void OnEnable() override;
  void OnDisable() override { StopFlash(); }
  virtual Routine FlashCoroutine();
  virtual Routine Pulse();

  Ref<Image> flashImage;  // lies over the button and shows the gleam
  std::vector<Ref<Image>> otherImages;
  std::vector<Color> originalColors;

 private:
  bool flashing_ = false;
};

}  // namespace game
