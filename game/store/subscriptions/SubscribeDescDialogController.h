#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

class SubscribeDescDialogContent;
struct SubscribeModel;

// A window with all that a subscription brings: before the player has it, and when it has begun.
class SubscribeDescDialogController : public Component {
  COMPONENT(SubscribeDescDialogController, Component)
 public:
  void ShowSubscribeDescInfo(const SubscribeModel& model);
  void ShowSubscribeSuccessInfo(const SubscribeModel& model);
  void CloseClick();

 private:
  void TellShown(bool on);  // the page of success
  void ShowDialogContent(SubscribeDescDialogContent& content, const SubscribeModel& model);
  Needed<SubscribeDescDialogContent> _subscribeDescInfo, _subscribeSuccessInfo;
};

}  // namespace game
