#pragma once
#include "engine/scene/Component.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

struct SubscribeModel;

// A row among the results that advertises a subscription. A touch leads to its page.
class SubscribeNotificationBarUI : public Component {
  COMPONENT(SubscribeNotificationBarUI, Component)
 public:
  void UpdateStatus(const SubscribeModel* model);  // null, or one that runs: the row is hidden
  void OnHandler();

 private:
  Needed<Image> notifyImage;
  Needed<Text> notifyDesc;
  const SubscribeModel* subscribeModel = nullptr;
};

}  // namespace game
