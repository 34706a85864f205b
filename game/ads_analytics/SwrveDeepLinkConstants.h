#pragma once

namespace game {

// Moments at which a campaign may open a page of the game.
struct SwrveDeepLinkConstants {
  static constexpr const char* TRIGER_DEEPLINK_MAIN_MENU = "Deeplink.MainMenu";
  static constexpr const char* TRIGER_DEEPLINK_UPGRADE_ENCLOSURE_COIN =
      "Deeplink.UpgradeEnclosureCoin";
  static constexpr const char* TRIGER_DEEPLINK_UPGRADE_SHIP_COIN = "Deeplink.UpgradeShipCoin";
  static constexpr const char* TRIGER_DEEPLINK_MISSION_MULE = "Deeplink.MissionMule";
  static constexpr const char* TRIGER_DEEPLINK_VIP_COIN = "Deeplink.Vip";
  static constexpr const char* TRIGER_DEEPLINK_BACK_MAIN_MENU = "Deeplink.BackMainMenu";
};

}  // namespace game
