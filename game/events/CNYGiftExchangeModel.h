#pragma once
#include <string>
#include <vector>

#include "engine/core/Fields.h"
#include "engine/core/Names.h"

namespace game {

NAMED_ENUM(CNYGiftType, hat, animal)

// A row of "Kalto/Config/CNYExchangGiftConfig": something that the New Year of the Nian gives for
// its tokens, once.
struct CNYGiftExchangeModel {
  static std::vector<CNYGiftExchangeModel> Load();

  std::string name() const;
  bool IsUnlock() const;      // the airship in the zoo has come far enough
  bool IsAlreadyHas() const;  // exchanged here, or had otherwise
  bool IsEnoughCost() const;
  void ExchangeGift() const;

  std::string giftID;
  int cost = 0;  // tokens
  CNYGiftType type = CNYGiftType::hat;
  std::string modelID;  // the hat's or the animal's name
  int unlockLevel = 0;  // of the airship, from 1

 private:
  int HatIndex() const;
};
RECORD(CNYGiftExchangeModel, giftID, cost, type, modelID, unlockLevel)

}  // namespace game
