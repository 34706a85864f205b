#pragma once

namespace game {

// Starts the publisher's SDK, once the player has been asked for consent.
struct KaltoDelegateManager {
  static void Init();                 // once
  static bool IsInitializeSuccess();  // nothing goes on before
};

}  // namespace game
