#pragma once

namespace game {

// What campaigns call lassos.
struct SwrveLassoConstants {
  static constexpr const char* EVENT_LASSO = "Lasso";
  static constexpr const char* PK_LASSO_CLICK = "lasso_button";
  static constexpr const char* PK_GET_LASSO_CLICK = "get_lasso";
  static constexpr const char* PK_GET_LASSO_FOREVER = "get_lasso_forever";
  static constexpr const char* PK_PLAY_VIDEO_CLICK = "play_video";
  static constexpr const char* PK_PLAY_COIN_CLICK = "play_coin";
  static constexpr const char* PK_BUY_LASSO_CLICK = "buy_lasso";
  static constexpr const char* PK_END_GO_DEMO = "end_godemo";
  static constexpr const char* PK_LASSO_END_GAME_VIDEO = "lasso_video";
  static constexpr const char* PK_LASSO_GAME_COUNT = "lasso_game_count";
  static constexpr const char* PK_LASSO_TUTORIAL = "lasso_tutorial";
  static constexpr const char* PV_DISPLAY = "display";
  static constexpr const char* PV_CLICK = "click";
  static constexpr const char* PV_SUCCESS = "success";
  static constexpr const char* PV_TUTORIAL_LASSO_CLICK = "lasso_tutorial_click";
  static constexpr const char* PV_TUTORIAL_LASSO_GET_CLICK = "click_get_lasso";
  static constexpr const char* PV_TUTORIAL_LASSO_GET_FREE_CLICK = "get_freelasso";
  static constexpr const char* PV_TUTORIAL_LASSO_BACK = "lasso_back";
  static constexpr const char* PV_TUTORIAL_LASSO_CONFIRM = "click_confirm_button";
};

}  // namespace game
