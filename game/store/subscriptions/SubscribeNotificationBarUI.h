#pragma once
#include "engine/scene/Component.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

struct SubscribeModel;

// A row among the results that speaks of a subscription. Touched, it leads to it.
class SubscribeNotificationBarUI : public Component {
  COMPONENT(SubscribeNotificationBarUI, Component)
 public:
  void UpdateStatus(const SubscribeModel* model);  // hides it for none, and for one that runs
  void OnHandler();

 private:
  Needed<Image> notifyImage;
  Needed<Text> notifyDesc;
  const SubscribeModel* subscribeModel = nullptr;
};

}  // namespace game
