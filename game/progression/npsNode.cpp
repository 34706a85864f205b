#include "game/progression/npsNode.h"

#include <algorithm>

#include "engine/core/Localisation.h"
#include "game/core/FormatText.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/run/kinds/AnimalVariantMeta.h"
#include "game/zoo/ZooManager.h"

namespace game {

template <class T>
static void AddOnce(std::vector<T>& list, const T& item) {
  if (std::find(list.begin(), list.end(), item) == list.end()) list.push_back(item);
}
void npsNode::AddGenus(GenusName genus) { AddOnce(genusNames, genus); }
void npsNode::AddAnimalVariant(const AnimalVariantMetaBase* variant) {
  AddOnce(animalVariants, variant);
}

void npsNode::LinkPrev(npsNode* node) {
  prev = node;
  node->next = this;
}

void npsNode::Validate() {
  const auto zoo = ZooManager::Instance();
  unlocked =
      unlocked || std::any_of(animalVariants.begin(), animalVariants.end(),
                              [&](const auto* variant) { return zoo->IsAnimalTamed(variant); });
}

void npsNode::UpdateSoftUnlocked() {
  if (unlocked && prev) softUnlocked = !prev->unlocked || prev->softUnlocked;
}

bool npsNode::IsKindTamed() const {
  const AnimalMeta* kind = AnimalManager::Instance()->GetAnimalMeta(genus());
  const auto variants = kind ? kind->GetVariants() : std::vector<AnimalVariantMeta*>();
  return !variants.empty() && ZooManager::Instance()->IsAnimalTamed(variants.front());
}

std::string npsNode::Desc() const {
  return genusNames.size() > 1
             ? FormatTerm("npsNodeWorld", {Localisation::Term("area" + ToString(area))})
             : FormatTerm("npsNodeSkins", {static_cast<int>(animalVariants.size())});
}

}  // namespace game
