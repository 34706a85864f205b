#pragma once
#include <vector>

#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

class LuckyDrawData;
class LuckyDrawEffect;
class LuckyDrawItemView;
class LuckyDrawResultsUI;
struct EventData;

// The wheel, and the buttons that turn it. Made anew each time; the prizes lie elsewhere then.
class LuckyDrawMainUI : public Component {
  COMPONENT(LuckyDrawMainUI, Component)
 public:
  void OpenLuckyDraw();  // by its button in the zoo
  void PopupShowUI();    // by itself
  void BackMainInterface();
  void ExitLuckdrawPart();
  void HideLuckyDrawMenuUI();

  // ---- the buttons
  void ObtainVideo();
  void DrawTicketObtainVideo();
  void FreeLuckyDraw();
  void OnADsFailureClick();
  void ShowDownCenter();
  void HideDownCenter();  // the list of prizes lies there

  // ---- a draw
  void RotatingTurntable(const LuckyDrawData& row);
  bool IsTurning() const { return turning; }

  Needed<SceneObject> Button_NoAdObtain;  // takes a ticket

 protected:
  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  void Lock(bool locked);  // nobody leaves while the wheel turns
  void EnderLuckdrawPart();
  void Refresh();  // the buttons, and what is left
  void InitIcon();
  void RefeshView(const std::vector<const LuckyDrawData*>& rows,
                  std::vector<LuckyDrawItemView*>& slots);
  void UpdateToAngle(const LuckyDrawData& row);
  LuckyDrawItemView* SlotOf(const LuckyDrawData& row) const;  // null if it lies on none
  Routine ComeWhole();
  Routine Turn();
  Routine FlyAway();
  void RefreshGiftView(const EventData* data);

  Needed<LuckyDrawResultsUI> LotteryResultsUI;
  Needed<LuckyDrawEffect> effectOfWheel;
  Needed<Transform> turnplateBackground;  // the wheel
  Needed<SceneObject> downPanel, luckDrawPanel, helpButton, closeButton;
  Needed<SceneObject> Button_obtain, Button_FreeObtain, Button_obtainGreyNoAd,
      Button_obtain_GreyNoNumber, Button_NoAdGreyObtain;
  std::vector<Ref<Text>> howManyText;         // draws left
  std::vector<Ref<Text>> noAdDrawNumberText;  // tickets
  std::vector<Ref<LuckyDrawItemView>> luckyDrawSystemItemViews;
  Ref<SceneObject> LuckyDrawPlayADsFailure;
  int toAngle = 0;
  bool turning = false;
};

}  // namespace game
