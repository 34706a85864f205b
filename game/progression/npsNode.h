#pragma once
#include <string>
#include <vector>

#include "engine/core/Fields.h"
#include "engine/core/Names.h"
#include "game/Game.h"
#include "game/run/Area.h"
#include "game/run/kinds/GenusName.h"

namespace game {

class AnimalVariantMetaBase;

// What a node brings: an area with its first animals, one more kind of animal, or rarer skins of a
// kind that is there already.
NAMED_ENUM(npsNodeType, newWorld, newGenus, newSkins)

// One link of the node progression's chain.
class npsNode {
 public:
  void AddGenus(GenusName genus);  // once each, as below
  void AddAnimalVariant(const AnimalVariantMetaBase* variant);
  void LinkPrev(npsNode* node);  // both ways
  void Validate();               // a player who has tamed one of its animals has the node
  void UpdateSoftUnlocked();
  GenusName genus() const { return genusNames.empty() ? GenusName::none : genusNames.front(); }
  bool IsKindTamed() const;  // the player has its common skin
  std::string Desc() const;

  Area area = Area::None;
  npsNodeType nodeType = npsNodeType::newSkins;
  std::vector<GenusName> genusNames;
  std::vector<const AnimalVariantMetaBase*> animalVariants;  // that may run from then on
  bool unlocked = false;
  bool softUnlocked = false;  // before its turn: nodes before it are still locked
  int level = 0;              // place in the chain, from 0
  int areaLevel = 0;          // the same among its area's nodes, from 1
  npsNode *next = nullptr, *prev = nullptr;
};

// What a designer says of a node.
struct npsUnlockNode {
  Area area = Area::None;
  std::vector<GenusName> genusNames;
};

// All nodes of one area, from which the chain takes what it needs next.
struct npsUnlockNodeArray {
  Area area = Area::None;
  std::vector<GenusName> worldNode;  // the kinds that open the area together
  std::vector<GenusName> nodes;      // all its kinds, in the order in which they come

  // ---- how much of it the chain has so far
  bool unlockedWorld = false, unlockedAnimals = false, unlockedAll = false;
};
RECORD(npsUnlockNodeArray, area, worldNode, nodes)

}  // namespace game
