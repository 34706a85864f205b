#pragma once

namespace game {

// What analytics call the window that offers coins.
struct GameDialogAnalyticConstants {
  static constexpr const char* LACK_GAMECOINS_GAMEDIALOG_SHOW = "LACK_GAMECOINS_GAMEDIALOG_SHOW";
  static constexpr const char* LACK_GAMECOINS_GAMEDIALOG_CONFIRM =
      "LACK_GAMECOINS_GAMEDIALOG_CONFIRM";
  static constexpr const char* LACK_GAMECOINS_GAMEDIALOG_CANCEL =
      "LACK_GAMECOINS_GAMEDIALOG_CANCEL";
};

}  // namespace game
