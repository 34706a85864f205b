#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

class LuckyDrawData;
struct EventData;

// The wheel's button in the zoo. While a prize lasts, that stands there instead.
class LuckyDrawHomeUI : public Component {
  COMPONENT(LuckyDrawHomeUI, Component)
 public:
  void ShowLuckyDrawMenuUI();
  void OnShowDescribeClick();

 protected:
  void OnCreate() override;
  void OnEnable() override;
  void OnStart() override;

 private:
  void RefreshState(const EventData* data);
  void RefreshData(const EventData* data);
  void RefreshGiftTips();
  void Refresh();  // once a second
  void BuffCDUICtr(bool isLasting);

  Needed<Text> timeText;
  Needed<SceneObject> buffDur, LuckyDrawButton;
  Needed<Image> timeIcon;
  Ref<SceneObject> giftTipsObj;  // a gift waits
  LuckyDrawData* luckyDrawData = nullptr;
};

}  // namespace game
