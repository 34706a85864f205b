#pragma once
#include <string>

#include "engine/scene/Component.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

struct EventData;

// The VIP screen: the player's level, and the ways out of it.
class VipMainUI : public Component {
  COMPONENT(VipMainUI, Component)
 public:
  void OnBackClick();
  void OnShopClick();
  void OnPlusToShopClick();

 protected:
  void OnCreate() override;
  void OnDestroy() override;
  void OnEnable() override { RefreshLevel(); }

 private:
  void RefreshLevel();
  void OnSelect(const EventData* data);
  void GoToShop();
  std::string trigerDeeplink;  // the campaign that begins when the player leaves
  Needed<Text> vipLevelTxt;
};

}  // namespace game
