#include "game/zoo/ZooShop.h"

#include "game/ads_analytics/CustomAnalytic.h"
#include "game/ads_analytics/SwrveAnalyitcs.h"
#include "game/ads_analytics/SwrveIapConstants.h"
#include "game/ads_analytics/SwrvePreloadKey.h"
#include "game/airships/CameraTargetZoo.h"
#include "game/core/sound/AudioGlobal.h"
#include "game/screens/UIController.h"
#include "game/store/ShopEventConstants.h"

namespace game {

FIELDS(ZooShop, focusOffset, focusOffsetZ)
HANDLERS(ZooShop, OnSelected)

void ZooShop::OnSelected() {
  using Event = ShopEventConstants;
  CustomAnalytic::customEvent(Event::EVENT_SHOP_CLICK, Event::LABEL_CLICK_BUILDING, "1");
  SwrveAnalyitcs::CustomEvent(
      std::string(Event::SWRVE_EVENT_IAP_BUY) + "." + Event::EVENT_SHOP_CLICK,
      {{SwrvePreloadKey::IAP_BUY_TO_SHOP_ENTRANCE, Event::LABEL_CLICK_BUILDING}});
  SwrveAnalyitcs::CustomEventNew(SwrveIapConstants::IAP_SHOP, SwrveIapConstants::ENTRANCE,
                                 SwrveIapConstants::SHOP_MODEL_REGULAR_SHIP);
  UIController::Instance()->ShowShop();
  const auto camera = CameraTargetZoo::Instance();
  camera->focusObject = object();
  camera->focusObjectOffset = focusOffset;
  camera->focusObjectOffsetZ = focusOffsetZ;
  AudioGlobal::UIClick();
}

}  // namespace game
