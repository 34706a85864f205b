#pragma once
#include <string>

namespace game {

// What a popup of the Chinese editions says about an area that can be bought.
struct commonPopupModel {
  std::string title, imageName, unlockNote, price, purchaseId;
};

}  // namespace game
