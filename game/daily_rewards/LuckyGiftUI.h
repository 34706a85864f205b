#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

class LuckyGiftData;
struct EventData;

// Beside the wheel: what so many draws bring, and how many are still missing.
class LuckyGiftUI : public Component {
  COMPONENT(LuckyGiftUI, Component)
 public:
  void OnGiftRewardClick();
  void OnDescClick() { tipsInfoObj->SetActive(true); }
  void OnTouchBegin() { tipsInfoObj->SetActive(false); }

 protected:
  void OnCreate() override;
  void OnStart() override;

 private:
  void RefreshView(const EventData* data);  // another gift, or the same one when the page opens
  void RefreshUI();                         // how many turns there were
  void RefeshDescBtnStatus(const EventData* data);
  Routine OpenRewardBoxAction();

  Needed<Text> progressTxt, m_tips;
  Needed<Slider> progress;
  Needed<Image> giftIcon, btnGiftIcon, actionImage;
  Needed<SceneObject> content, giftPanelObj, tipsInfoObj, descBtn;
  Needed<Transform> actionEndTrans;
  LuckyGiftData* _luckyGiftData = nullptr;
};

}  // namespace game
