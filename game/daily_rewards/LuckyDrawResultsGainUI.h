#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

class LuckyDrawData;

// A prize that helps for some minutes.
class LuckyDrawResultsGainUI : public Component {
  COMPONENT(LuckyDrawResultsGainUI, Component)
 public:
  void UpdateView(const LuckyDrawData& row);

 protected:
  void OnEnable() override;

 private:
  void RefreshUI();

  Needed<Image> effectIcon;
  Needed<Text> effectDescribe, effectDurationText;
  const LuckyDrawData* LuckyData = nullptr;
};

}  // namespace game
