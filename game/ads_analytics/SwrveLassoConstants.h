#pragma once

namespace game {

// What campaigns call lassos.
struct SwrveLassoConstants {
  static constexpr const char* PV_TUTORIAL_LASSO_CLICK = "lasso_tutorial_click";
  static constexpr const char* PV_TUTORIAL_LASSO_GET_CLICK = "click_get_lasso";
  static constexpr const char* PV_TUTORIAL_LASSO_GET_FREE_CLICK = "get_freelasso";
  static constexpr const char* PV_TUTORIAL_LASSO_BACK = "lasso_back";
  static constexpr const char* PV_TUTORIAL_LASSO_CONFIRM = "click_confirm_button";
};

}  // namespace game
