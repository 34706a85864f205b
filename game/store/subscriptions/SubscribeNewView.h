#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

class SubscribeDetailsController;
class SubscribeSelectView;
struct SubscribeModel;

// The screen of the subscriptions: one of them at a time, what it brings and what it costs.
class SubscribeNewView : public Component {
  COMPONENT(SubscribeNewView, Component)
 public:
  void ScrollToIndex(int index);
  void HideSubscribeUI();
  void OnInfoClick();  // its film

 protected:
  void OnCreate() override;

 private:
  void OnItemSelect(const SubscribeModel& model);
  Needed<SubscribeSelectView> subscribeSelect;
  Needed<SubscribeDetailsController> detailsController;
  const SubscribeModel* subscribeModel = nullptr;
};

}  // namespace game
