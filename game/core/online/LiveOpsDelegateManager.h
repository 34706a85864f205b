#pragma once

namespace game {

// Where the live operations' answers come in.
struct LiveOpsDelegateManager {
  static void Init();
};

}  // namespace game
