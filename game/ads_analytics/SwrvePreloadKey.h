#pragma once

namespace game {

// What analytics call details of campaign events.
struct SwrvePreloadKey {
  static constexpr const char* PURCHASE_ID = "PurchaseId";
  static constexpr const char* ANIMAL_ID = "Animal_Id";
  static constexpr const char* ANIMAL_TYPE = "Animal_Type";
  static constexpr const char* AREA_TYPE = "Area_Type";
  static constexpr const char* AREA_ID = "Area_ID";
  static constexpr const char* SWITCH_SPACE = "Switch_Space";
  static constexpr const char* SPECIAL_EVENT_ENTER = "Enter";
  static constexpr const char* SPECIAL_EVENT_BUY = "Purchase";
  static constexpr const char* SPECIAL_EVENT_COLLECT = "Collect";
  static constexpr const char* SPECIAL_EVENT_TYPE = "Event_Type";
  static constexpr const char* PURCHASE_PROGRESS_BUY_LEVEL = "Level";
  static constexpr const char* PURCHASE_PROGRESS_IAP_NAME = "Iap_Name";
  static constexpr const char* VIRTUAL_CURRENCY_GET_SOURCE = "Coin_Get_Source";
  static constexpr const char* VIRTUAL_CURRENCY_GET_COUNT = "Coin_Get_Count";
  static constexpr const char* VIRTUAL_CURRENCY_COST_COUNT = "Coin_Cost_Count";
  static constexpr const char* VIRTUAL_CURRENCY_COST_SOURCE = "Coin_Cost_Source";
  static constexpr const char* VIRTUAL_CURRENCY_BUY_ENERGY_NAME = "Coin_Buy_Energy_Name";
  static constexpr const char* USER_PROPERTY_UNLOCK_AREA_LEVEL = "User_Level";
  static constexpr const char* USER_PROPERTY_UNLOCK_AREA_NUM = "User_UnlockAreaNum";
  static constexpr const char* LACK_OF_CURRENCY_NAME = "Label_Name";
  static constexpr const char* LACK_OF_CURRENCY_RESUILT = "Event_Result";
  static constexpr const char* IAP_TRADER_SECOND_EVENTS = "Trader_Second_Events";
  static constexpr const char* IAP_BUY_SECOND_EVENTS = "Buy_Second_Events";
  static constexpr const char* IAP_BUY_TO_SHOP_ENTRANCE = "To_Shop_Entrance";
  static constexpr const char* ADVERT_VISIT_DOUBLE_SECOND_EVENTS = "Visit_Double_Second_Events";
  static constexpr const char* REFRESH_MISSION_SECOND_EVENTS = "Refresh_Mission_Second_Events";
  static constexpr const char* GENERATE_DOUBLE_COIN_SECOND_EVENTS =
      "Generate_Double_Coin_Second_Events";
  static constexpr const char* CHANGED_MISSION_SECOND_EVENTS = "Changed_Mission_Second_Events";
  static constexpr const char* RELIVE_SECOND_EVENTS = "Relive_Second_Events";
  static constexpr const char* LUCKY_DRAW_GET_BUFF = "Lucky_Draw_Get_Buff";
  static constexpr const char* ALL_AD = "all_ad";
  static constexpr const char* SHOP_TAB_UI_SECOND_EVENTS = "Shop_Tab_Ui_Second_Events";
  static constexpr const char* MISSION_ID = "Mission_Id";
  static constexpr const char* LIVEOPS_REQUEST = "Request_Event";
  static constexpr const char* SUBSCRIBE_KEY = "Subscribed_Num";
  static constexpr const char* SUBSCRIBE_DISPLAY = "Subscribe_Display";
  static constexpr const char* SUBSCRIBE_CLICK = "Subscribe_Click";
  static constexpr const char* SECOND_EVENTS = "Second_Events";
  static constexpr const char* OPEN_DEEPLINK = "Open_Deeplink";
  static constexpr const char* UNLOCK_AREA_PLAY = "PlayAreaVideo";
  static constexpr const char* FREE_COIN_SHOW = "Show";
  static constexpr const char* FREE_COIN_OPEN = "Open";
  static constexpr const char* FREE_COIN_REWARD = "Reward";
};

}  // namespace game
