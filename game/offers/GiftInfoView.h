#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace engine {
class Text;
}

namespace game {

class GiftLockButton;
class PayGroup;
struct GiftModel;

// What is in a gift pack, with its price.
class GiftInfoView : public Component {
  COMPONENT(GiftInfoView, Component)
 public:
  static void Open(const GiftModel& model);

 private:
  void RefreshView(const GiftModel& model);

  Needed<Text> _quickPayTxt;  // that quick payments bring more
  Needed<PayGroup> payGroup;
  Needed<GiftLockButton> _giftLockButton;
};

}  // namespace game
