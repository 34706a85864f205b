#pragma once
#include <string>

#include "engine/draw/Texture.h"
#include "game/airships/DecorationConfig.h"
#include "game/airships/DecorationSelectType.h"
#include "game/core/save/PersistentValue.h"
#include "game/run/Area.h"

namespace game {

class DecorationWholeData;

// One decoration of a group, and whether the player has it.
class DecorationData : public DecorationConfig {
 public:
  // As a group's row names it: "Decoration1050_False_150_": free from the start, tokens, and what
  // the path of its fences ends with.
  DecorationData(const DecorationConfig& config, const DecorationWholeData* group,
                 const std::vector<std::string>& parts);

  bool IsUnlock() const { return isUnlock_; }
  void SetIsUnlock(bool unlocked) { isUnlock_ = unlocked; }  // the caller saves
  std::string Ids() const;                                   // "D1010_Decoration1050"

  bool IsEnclosure() const;
  bool IsDefault() const;
  bool IsShip() const { return !IsEnclosure(); }
  bool IsDecorationShipFront() const;
  bool IsDecorationShipBack() const { return IsShip() && !IsDecorationShipFront(); }
  bool IsChristmas() const;
  bool IsCNY() const;
  bool IsNotDefaultAddNotUnlock() const { return !IsDefault() && !IsUnlock(); }
  bool FitsArea(Area area) const;  // made for it, or for all
  bool HasPlace() const;           // on the ship, or at a home that is built

  const std::string& GetNameKey() const { return nameKey; }
  // The usual look of an enclosure depends on its level.
  SpriteRef GetIconSprite(int level = 0,
                          DecorationSelectType seen = DecorationSelectType::right) const;
  SpriteRef GetShipLocationSprite() const;         // where on the ship it stands; null for homes'
  std::string GetNomePath() const;                 // template of the shelter or the ship's piece
  std::string GetEnclosureDecorationDesc() const;  // where it fits; empty for the ship's

  const DecorationWholeData* decorationWholeData;
  bool IsInitUnlock = false;
  int cost = 0;  // in tokens

 private:
  CloudBool isUnlock_;
};

}  // namespace game
