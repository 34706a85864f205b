#pragma once

namespace game {

// What a new player has bought and seen of the packs for new players.
struct NewUserGiftProperty {
  static void ClearGiftIapsCloudData();  // read again from the save, after a change of the account
};

}  // namespace game
