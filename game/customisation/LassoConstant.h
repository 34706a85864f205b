#pragma once

namespace game {

// Lassos and timers that have a role of their own.
struct LassoConstant {
  static constexpr const char* Lasso_Default = "lasso1001";  // everybody's
  static constexpr const char* Lasso_Free = "lasso1002";     // given away by the lesson
  static constexpr const char* Lasso_Moon = "lasso1011";     // only while the servers offer it
  // Timers: after the lasso's id, and after that and the price's.
  static constexpr const char* Lasso_VideoCD_Start = "Lasso_VideoCD_Start";
  static constexpr const char* Lasso_CoinCD_Start = "Lasso_CoinCD_Start";
};

}  // namespace game
