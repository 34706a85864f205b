#pragma once

namespace game {

// What analytics call the home screen, the menus and the pause.
struct HomeAnalyticConstants {
  static constexpr const char* PLAY_BUTTON_CLICK = "Home_Play_Btn_Click";
  static constexpr const char* MAP_BUTTON_CLICK = "Home_Map_btn_Click";
  static constexpr const char* OPEN_BUSINESS_SHOW = "Home_Open_Business_Show";
  static constexpr const char* OPEN_BUSINESS_CLICK = "Home_Open_Business_Click";
  static constexpr const char* LEVEL_ICON_CLICK = "Home_Level_Icon_Click";
  static constexpr const char* MISSION_BUTTON_CLICK = "Home_Mission_Btn_Click";
  static constexpr const char* ACHIEVEMENT_BUTTON_CLICK = "UserHabits_Achievement";
  static constexpr const char* LEADERBOARD_BUTTON_CLICK = "UserHabits_Leaderboard";
  static constexpr const char* USE_BIG_GUN_CLICK = "Home_Use_Big_Gun_Click";
  static constexpr const char* SHOP_BUY_CASHCOW = "Shop_Buy_CashCow";
  static constexpr const char* USERHABITS_MENU = "UserHabits_MENU";
  static constexpr const char* USERHABITS_MISSION = "UserHabits_MISSION";
  static constexpr const char* USERHABITS_SHOP = "UserHabits_SHOP";
  static constexpr const char* USERHABITS_SETTINGS = "UserHabits_SETTINGS";
  static constexpr const char* USERHABITS_UNLOCKMORE = "UserHabits_UnlockMore";
  static constexpr const char* USERHABITS_UNLOCKMAP = "UserHabits_UnlockMap";
  static constexpr const char* HABIT_PAUSE_CLICK = "Habit_pause_click";
  static constexpr const char* HABIT_PAUSE_ZOO = "Habit_pause_zoo";
  static constexpr const char* HABIT_PAUSE_CONTINUE = "Habit_pause_continue";
  static constexpr const char* USERHABITS_RESTORE_PURCHASES = "UserHabits_Restore_Purchases";
  static constexpr const char* USERHABITS_CHANGE_LANGUAGE = "UserHabits_Change_Language";
  static constexpr const char* USERHABITS_FACEBOOK = "UserHabits_Facebook";
  static constexpr const char* USERHABITS_TWITTER = "UserHabits_Twitter";
  static constexpr const char* USERHABITS_CREDITS = "UserHabits_Credits";
  static constexpr const char* USERHABITS_KALTO = "UserHabits_Kalto";
  static constexpr const char* USERHABITS_MIRROW = "UserHabits_Mirrow";
  static constexpr const char* USERHABITS_EVALUATION_SHOW = "UserHabits_Evaluation_show";
  static constexpr const char* USERHABITS_EVALUATION_REFUSE = "UserHabits_Evaluation_refuse";
  static constexpr const char* USERHABITS_EVALUATION_LATER = "UserHabits_Evaluation_Later";
  static constexpr const char* USERHABITS_EVALUATION_CONFIRM = "UserHabits_Evaluation_confirm";
  static constexpr const char* HOME_PLAY_AUTORECORDING = "Home_Play_AutoRecording";
  static constexpr const char* JURASSIC_BUTTON_ENTER_CLICK = "Jurassic_Button_Enter_Click";
  static constexpr const char* JURASSIC_BUTTON_BACK_CLICK = "Jurassic_Button_Back_Click";
  static constexpr const char* ENERGY_SHOP_BUTTON_CLICK = "Enery_Shop_Button_Click";
  static constexpr const char* ENERGY_PACKAGE_CLICK = "Energy_Package_";
  static constexpr const char* LACK_ENERGY_BUTTON_SHOW = "Lack_Energy_Button_Show";
  static constexpr const char* LACK_ENERGY_BUTTON_CLICK = "Lack_Energy_Button_Click";
  static constexpr const char* LACK_NOENERGY_PLAY_CLICK = "Lack_Energy_Play";
  static constexpr const char* SWRVE_EVENT_GAMECOUNT = "GameCount";
  static constexpr const char* SWRVE_EVENT_SPACESHIP = "SpaceShip";
  static constexpr const char* SWRVE_EVENT_LEVEL = "Level";
};

}  // namespace game
