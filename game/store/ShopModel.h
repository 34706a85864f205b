#pragma once
#include <string>

#include "engine/core/Fields.h"
#include "engine/core/Names.h"
#include "game/Game.h"

namespace game {

NAMED_ENUM(ShopType, Gift, LimitGift, Animal, Coin, Energy, UnlockMap)

// Something that the Chinese store sells: a row of "Kalto/Config/ShopConfig".
struct ShopModel {
  std::string Id;  // the product
  ShopType type{};
  std::string Name, Desc;        // as they stand
  std::string nameKey, descKey;  // for those that are empty
  std::string ImgName;           // an animal, a model or a picture
  std::string optionColor;       // behind it
  std::string extraValue;        // a few words on the card's corner
};
RECORD(ShopModel, Id, type, Name, Desc, nameKey, descKey, ImgName, optionColor, extraValue)

}  // namespace game
