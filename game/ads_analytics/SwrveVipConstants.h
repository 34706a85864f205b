#pragma once

namespace game {

// What analytics call VIP levels.
struct SwrveVipConstants {
  static constexpr const char* EVENT_VIP = "vip";
  static constexpr const char* PK_CLICK = "vip_click";
  static constexpr const char* PK_REWARD = "vip_reward";
  static constexpr const char* PK_SHOP = "vip_shop";
  static constexpr const char* PK_FIRST_PURCHASE = "vip_firstpurchase";
  static constexpr const char* PK_LEVEL_AFTER = "vipnumber_after";
  static constexpr const char* PK_LEVEL_BEFORE = "vipnumber_before";
  static constexpr const char* PK_LEVEL_PREVIEW = "reward_preview";
  static constexpr const char* PK_SKILL = "skill";
  static constexpr const char* PK_LEVEL_UP = "level_up";
  static constexpr const char* PV_HOME = "vip_button";
  static constexpr const char* PV_HABITAT = "vip_Habitat";
  static constexpr const char* PV_SHOP = "vip_shop";
};

}  // namespace game
