#pragma once
#include <string>

#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

class ButtonFlash;

// While the zoo opens: a video brings more visitors, and these are the sums that they would leave.
class AdVideoBusinessUI : public Component {
  COMPONENT(AdVideoBusinessUI, Component)
 public:
  void UpdateInfoText(const std::string& text);
  // Only some players have these. A missing text or icon stays away.
  void SetCruiseTotalEnergyValueText(const Ref<Text>& label, const Ref<SceneObject>& icon,
                                     const std::string& text, bool animate, bool flash);
  void SetCruiseTotalBoostValueText(const std::string& text, bool animate, bool flash);
  void SetEnableFlash(bool enable);
  void OnAdVideoClick();

 private:
  Ref<Text> infoText;
  Ref<ButtonFlash> buttonFlash;
  Ref<SceneObject> numberPanel;
  Ref<Text> cruiseTotalCoinValueText, cruiseTotalEnergyValueText, cruiseTotalBoostValueText;
  Ref<SceneObject> cruiseTotalEnergyValueIcon, cruiseTotalBoostValueIcon;
};

}  // namespace game
