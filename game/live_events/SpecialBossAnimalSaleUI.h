#pragma once
#include "engine/ui/Text.h"
#include "game/live_events/SpecialBossData.h"

namespace game {

class GoodsPicture;
class ShopRefresh;
struct EventData;

// Sells a boss's animal for money.
class SpecialBossAnimalSaleUI : public Component {
  COMPONENT(SpecialBossAnimalSaleUI, Component)
 public:
  // isNotification: it has opened by itself, and the queue of popups waits for it.
  void RefreshView(const SpecialBossDataRef& boss, bool isNotification);
  void OnReplaceIap();
  void OnBackClick();
  void DestroyUI();

 protected:
  void OnCreate() override;
  void OnDestroy() override;

 private:
  void HideUi(const EventData* payload);  // something was bought
  Needed<Text> titleTxt;
  Needed<GoodsPicture> animalPicture;
  Needed<ShopRefresh> shopRefresh;
  bool IsNotification = false;
  SpecialBossDataRef specialBossData;
};

}  // namespace game
