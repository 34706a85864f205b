#pragma once
#include <functional>

#include "engine/core/Names.h"
#include "engine/ui/Text.h"
#include "game/missions/UIMissionViewPage.h"

namespace game {

// The row about the next mission: when it comes, a video that brings it at once, or one that
// replaces a mission of the player's choice.
class UIMissionViewNextPage : public UIMissionViewPage {
  COMPONENT(UIMissionViewNextPage, UIMissionViewPage)
 public:
  enum class ViewState { HIDDEN, NEW, REPLACE, COOLDOWN, WAITING };
  void SetViewState(ViewState state);
  void UICallback_Invoke();  // its button
  bool IsOpenReplace() const { return selectionEnabled; }

  // For a payment in the video's place.
  void SetPageSelectCall(const std::function<void(int slotIdx)>& call);
  void SetSelectStateCall(std::function<void()> call) { selectStateCall = std::move(call); }

 protected:
  void OnUpdate() override;
  void OnDisable() override;

 private:
  void SetButtonState(ViewState state);
  void ShowTime(const char* term);
  void EnterNew();
  void EnterReplace();
  void UpdateMissionTimer();
  void UpdateView_Cooldown();

  Ref<Text> textTimer, buttonCooldownTimer;
  Ref<SceneObject> buttonSkipActive, buttonCooldown, buttonBack;
  ViewState viewState = ViewState::HIDDEN;
  bool selectionEnabled = false, initComplete = false;
  int shownAt_ = 0;            // second in which its times were written last
  bool triedToGrant_ = false;  // nothing fitted: only a new view tries again
  std::function<void()> selectStateCall;
};

}  // namespace game
