#pragma once
#include <string>
#include <vector>

#include "engine/ui/Text.h"
#include "game/core/Singleton.h"
#include "game/core/save/PersistentValue.h"
#include "game/screens/Hint.h"

namespace game {

// Picks the hints that are read while the game loads: any that fits the player, never the same one
// twice in a row.
class HintManager : public Singleton<HintManager> {
  COMPONENT(HintManager, Singleton<HintManager>)
 public:
  std::string GetHint(Text* text);  // empty when there is none; the caller shows it

  // What each hint has to pass.
  bool HintCondition_IsPreviousHint(const Hint& hint) const { return &hint == previousHint; }
  bool HintCondition_ShipLevel(const Hint& hint) const;
  bool HintCondition_NPSNodeLevel(const Hint& hint) const;
  bool HintCondition_NPSActiveArea(const Hint& hint) const;
  bool HintCondition_AnimalSpecific(const Hint& hint) const;
  bool HintCondition_NonPayingPlayer(const Hint& hint) const;

 private:
  bool Fits(const Hint& hint) const;
  std::vector<Hint> hintArray;
  const Hint* previousHint = nullptr;
  CloudInt intersisitalPayment{"intersisitalPayment", PersistenceType::Highest};  // 1: has paid
};

}  // namespace game
