// The chain of the node progression: made anew with each start from what designers say of the
// areas, then opened as far as the player has come.
#include <algorithm>

#include "engine/app/DataCheck.h"
#include "engine/core/Assets.h"
#include "engine/core/Log.h"
#include "game/airships/ZooAirshipBase.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/core/ConfigTable.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/save/Cloud.h"
#include "game/debug/GlobalDebugOptions.h"
#include "game/progression/ABTesting.h"
#include "game/progression/BoostedRunManager.h"
#include "game/progression/npsManager.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/run/kinds/AnimalVariantMeta.h"
#include "game/run/kinds/WorldAnimalMeta.h"

namespace game {

namespace {

// The areas by their place in the designers' list, in the order in which they add to the chain.
constexpr int kAreaTurns[] = {1, 0, 2, 1, 3, 2, 0, 1, 4, 3, 1, 2, 5, 4, 2, 3, 6, 5, 3, 4, 7, 6,
                              4, 5, 8, 7, 5, 6, 0, 8, 6, 7, 1, 2, 7, 8, 3, 4, 8, 5, 5, 6, 7, 7,
                              8, 0, 1, 1, 2, 3, 3, 4, 5, 5, 6, 6, 7, 7, 8, 8, 0, 2, 4, 2};
constexpr int kLegacyAreaTurns[] = {0, 5, 2, 3, 4, 7, 6, 1, 8};
// The older chain uses the same number to say how many kinds its opening node takes at most.
constexpr size_t kWorldKinds = 3;  // a node with so many kinds opens a world

// Empty pieces are dropped and not counted as 0, so later numbers move up. atoi stops at the first
// character that does not fit: "12\r" gives 12, and "1.5" gives 1.
std::vector<int> NumbersOf(const std::string& text, char separator) {
  std::vector<int> numbers;
  for (const std::string& piece : Split(text, separator))
    if (!piece.empty()) numbers.push_back(std::atoi(piece.c_str()));
  return numbers;
}
// A file without a name or one that can't be read gives an empty list.
std::vector<int> NumbersIn(const std::string& file, char separator) {
  return file.empty() ? std::vector<int>()
                      : NumbersOf(Assets::ReadText(file).value_or(""), separator);
}

// By enclosure level, then kind; the file has a line for each kind.
std::vector<std::vector<int>> ReadEnclosureCosts(const std::string& file) {
  // Turns lines into columns: if the second full line begins with 10,20, then costs[0][1] is 10
  // and costs[1][1] is 20. Lines with fewer than nine numbers are passed over and take no place,
  // and numbers after the ninth are ignored. The result has nine levels even if the file is empty.
  constexpr size_t kLevels = 9;
  std::vector<std::vector<int>> costs(kLevels);
  for (const std::string& line : Split(Assets::ReadText(file).value_or(""), '\n')) {
    const std::vector<int> kind = NumbersOf(line, ',');
    for (size_t level = 0; kind.size() >= kLevels && level < kLevels; ++level)
      costs[level].push_back(kind[level]);
  }
  return costs;
}

// The variable is there for its initialiser, which registers the check. The carriage return is
// allowed because splitting at the line feed leaves it at the end of a line.
[[maybe_unused]] const bool costsChecked = DataCheck::AddCheck("costs of the nodes", [] {
  for (const std::string& path : Assets::List("progression/nodes", ".csv")) {
    const std::vector<std::string> lines =
        Split(Assets::ReadText(path + ".csv").value_or(""), '\n');
    for (size_t i = 0; i < lines.size(); ++i)
      if (const size_t wrong = lines[i].find_first_not_of("0123456789.-,\r");
          wrong != std::string::npos)
        Log::Error("{}.csv, line {}: \"{}\" is no list of numbers", path, i + 1, lines[i]);
  }
});

}  // namespace

void npsManager::Initialise() {
  decorationRandomValues = NumbersIn(decorationRandomValuesFile, ',');
  nodes.clear();
  if (ABTesting::Instance()->NPSLegacyProgression())
    ProcessEditorNodesLegacyProgression();
  else
    ProcessEditorNodes();
  // Needs the finished chain, since a node's level is its place in it.
  ProcessNodes();
  ReadCosts();
  ValidateRequirements();
}

void npsManager::ReadCosts() {
  const auto tests = ABTesting::Instance();
  enclosureCosts = ReadEnclosureCosts(tests->NPSLegacyProgression() ? enclosureCostLegacyFile
                                                                    : enclosureCostFile);
  zooUpgradeCosts = NumbersIn(zooUpgradeCostFile, '\n');
  if (tests->UnifiedUpgradeCost()) enclosureCostsUnified = NumbersIn(enclosureCostUnifiedFile, ',');
}

// ---- making it

void npsManager::AddNode(std::unique_ptr<npsNode> node) {
  node->Validate();
  nodes.push_back(std::move(node));
  // The pointer has been moved from by now, so the node is reached through the list.
  if (unlockAllNodesByDefault) UnlockNode(nodes.back().get());
}

void npsManager::ProcessEditorNode(const npsUnlockNode& wanted, Steps& steps) {
  if (wanted.genusNames.empty()) return Log::Error("err");
  auto node = std::make_unique<npsNode>();
  node->area = wanted.area;
  node->genusNames = wanted.genusNames;
  for (const GenusName genus : wanted.genusNames) {
    const AnimalMeta* kind = AnimalManager::Instance()->GetAnimalMeta(genus);
    if (!kind) continue;
    // Steps holds how many further nodes a kind has had since its first. The first mention enters
    // it with 0 and brings the variants that require level 0, the second makes it 1 and brings
    // those of level 1. An unknown kind gets no entry.
    const auto [step, isNew] = steps.try_emplace(genus, 0);
    if (isNew)
      node->nodeType = npsNodeType::newGenus;
    else
      ++step->second;
    for (const AnimalVariantMeta* variant : kind->GetVariants())
      if (variant->npsUpgradeLevelRequired == step->second) node->AddAnimalVariant(variant);
  }
  // Comes after the loop to override newGenus, which new kinds have set. FindActiveNode therefore
  // enters no unlock level for the kinds of such a node.
  if (wanted.genusNames.size() >= kWorldKinds) node->nodeType = npsNodeType::newWorld;
  AddNode(std::move(node));
}

// Takes the first kind of the block that has no entry in steps. As steps is shared by all areas, a
// kind that another area has brought counts as known. The flag is worked out after the node is
// made, so it turns true in the call that adds the last kind.
void npsManager::ProcessNextAnimalUnlock(npsUnlockNodeArray& block, Steps& steps) {
  const auto isNew = [&](GenusName genus) { return !steps.contains(genus); };
  const auto next = std::find_if(block.nodes.begin(), block.nodes.end(), isNew);
  if (next != block.nodes.end()) ProcessEditorNode({block.area, {*next}}, steps);
  block.unlockedAnimals = std::none_of(block.nodes.begin(), block.nodes.end(), isNew);
}

// The kind with the fewest so far. Each gets two such nodes.
void npsManager::ProcessNextSkinUnlock(npsUnlockNodeArray& block, Steps& steps) {
  int waiting = 0;
  const std::pair<const GenusName, int>* next = nullptr;
  for (const GenusName genus : block.nodes) {
    const auto step = steps.find(genus);
    // Kinds that have not joined the chain yet can't get a skin node, and those at 2 have had
    // theirs. Among equals the first in the block wins: at 1, 0 and 0 the second kind is taken.
    if (step == steps.end() || step->second > 1) continue;
    ++waiting;
    if (!next || step->second < next->second) next = &*step;
  }
  if (next) ProcessEditorNode({block.area, {next->first}}, steps);
  if (waiting > 1) return;
  Log::Info("last skin!");
  block.unlockedAll = true;
}

void npsManager::ProcessEditorNodes() {
  if (areaUnlockNodes.empty()) return;
  Steps steps;
  const auto openWorld = [&](npsUnlockNodeArray& block) {
    block.unlockedWorld = true;
    ProcessEditorNode({block.area, block.worldNode}, steps);
  };
  const auto animal = [&](npsUnlockNodeArray& block) { ProcessNextAnimalUnlock(block, steps); };
  const auto skin = [&](npsUnlockNodeArray& block) { ProcessNextSkinUnlock(block, steps); };
  // The blocks outlive a run of this method, while steps starts empty. Flags left from an earlier
  // run would keep the worlds from being opened again.
  for (npsUnlockNodeArray& block : areaUnlockNodes)
    block.unlockedWorld = block.unlockedAnimals = block.unlockedAll = false;

  npsUnlockNodeArray& first = areaUnlockNodes.front();
  openWorld(first);
  animal(first);
  if (!GlobalDebugOptions::PublicTestCloudEnabled) skin(first);
  animal(first);

  constexpr int kLastEarlyArea = 4;  // later ones begin with more skins
  // Progress is kept as counts of nodes, so a change to the turns or to what a turn adds also
  // changes which nodes a returning player finds open.
  for (const int turn : kAreaTurns) {
    if (turn >= static_cast<int>(areaUnlockNodes.size())) {
      Log::Error("Area block value out of bounds!");
      continue;
    }
    npsUnlockNodeArray& block = areaUnlockNodes[static_cast<size_t>(turn)];
    if (!block.unlockedWorld) {
      openWorld(block);
      // Area 2 begins with its world, a skin, a kind and a skin; area 5 with its world, two skins,
      // a kind and two skins.
      const int skins = turn <= kLastEarlyArea ? 1 : 2;
      for (int i = 0; i < skins; ++i) skin(block);
      animal(block);
      for (int i = 0; i < skins; ++i) skin(block);
    } else if (!block.unlockedAnimals) {
      animal(block);
      skin(block);
      skin(block);
    } else {
      for (int i = 0; i < 3 && !block.unlockedAll; ++i) skin(block);
    }
  }
  // Kinds go before skins, because only a kind that has joined can get a skin node.
  for (npsUnlockNodeArray& block : areaUnlockNodes) {  // more kinds than the turns have room for
    while (!block.unlockedAnimals) animal(block);
    while (!block.unlockedAll) skin(block);
  }
  Log::Info("[NPS] Generated {0} unlock nodes", nodes.size());
}

// ---- the older chain: kinds come with all their skins, one area after the other

void npsManager::ProcessEditorNodesLegacyProgression() {
  for (const int turn : kLegacyAreaTurns) {
    // A missing area ends the older chain here, while the newer one only skips the turn.
    if (turn >= static_cast<int>(areaUnlockNodes.size()))
      return Log::Error("[NPSManager] Area idx out of range");
    const npsUnlockNodeArray& block = areaUnlockNodes[static_cast<size_t>(turn)];
    // The smaller number keeps the iterator within a short block. Five kinds give one node of
    // three and two nodes of one; two kinds give a single node.
    const auto others = block.nodes.begin() + std::min(kWorldKinds, block.nodes.size());
    ProcessLegacyNode({block.area, {block.nodes.begin(), others}});
    for (auto kind = others; kind != block.nodes.end(); ++kind)
      ProcessLegacyNode({block.area, {*kind}});
  }
}

void npsManager::ProcessLegacyNode(const npsUnlockNode& wanted) {
  auto node = std::make_unique<npsNode>();
  node->area = wanted.area;
  node->nodeType = wanted.genusNames.size() > 1 ? npsNodeType::newWorld : npsNodeType::newGenus;
  for (const GenusName genus : wanted.genusNames) {
    node->AddGenus(genus);
    if (const AnimalMeta* kind = AnimalManager::Instance()->GetAnimalMeta(genus))
      for (const AnimalVariantMeta* variant : kind->GetVariants()) node->AddAnimalVariant(variant);
  }
  AddNode(std::move(node));
}

// ---- how far the player is in it

void npsManager::ValidateNodes() {
  std::map<Area, int> areaLevels;
  for (size_t i = 0; i < nodes.size(); ++i) {
    npsNode& node = *nodes[i];
    node.level = static_cast<int>(i);
    // Counts from 1, whereas level counts from 0: nodes in areas A, B, A get the levels 0, 1, 2
    // and the area levels 1, 1, 2.
    node.areaLevel = ++areaLevels[node.area];
    node.Validate();
    if (node.unlocked) UnlockNode(&node);
    if (i > 0) node.LinkPrev(nodes[i - 1].get());
  }
}

// The order is fixed: levels are compared in OpenWhatWasPaid, which decides what is open for
// FindActiveNode, whose result CountInTurn reads. The counters are noted first, so that a pass
// that changes neither does not save.
void npsManager::ProcessNodes() {
  ValidateNodes();
  if (nodes.empty()) return;
  const std::pair before{npsUnlockLevel.Value(), npsOpenedInTurn.Value()};
  OpenWhatWasPaid();
  FindActiveNode();
  npsOpenedInTurn = CountInTurn();
  BoostedRunManager::Instance()->GiveFirstTickets(before.first, npsUnlockLevel);
  if (before != std::pair{npsUnlockLevel.Value(), npsOpenedInTurn.Value()})
    Cloud::Provider().Storage.Save();
}

// Those that were opened in turn are open again, and as many as the player has had in all.
void npsManager::OpenWhatWasPaid() {
  // With 3 opened in turn and an unlock level of 5, a new chain gets nodes 0 to 2 here. That
  // leaves 2 owed, which open the next closed ones, 3 and 4. The unlock level is only ever raised,
  // so if the chain is shorter than the count, the count stays.
  for (const auto& node : nodes)
    if (!node->unlocked && node->level < npsOpenedInTurn) UnlockNode(node.get());
  const int open = static_cast<int>(
      std::count_if(nodes.begin(), nodes.end(), [](const auto& node) { return node->unlocked; }));
  Log::Info("[NPS] {0} nodes unlocked", open);
  if (npsUnlockLevel < open) npsUnlockLevel = open;
  int owed = npsUnlockLevel - open;
  for (const auto& node : nodes)
    if (!node->unlocked && owed > 0) {
      UnlockNode(node.get());
      --owed;
    }
}

void npsManager::FindActiveNode() {
  activeNode = nullptr;
  animalUnlockLevels.clear();
  for (const auto& node : nodes) {
    node->UpdateSoftUnlocked();
    if (node->nodeType == npsNodeType::newGenus)
      for (const GenusName genus : node->genusNames) animalUnlockLevels[genus] = node->level;
    // The first closed node becomes the active one. The loop goes on after it, because the lines
    // above have to reach the whole chain.
    if (activeNode || node->unlocked) continue;
    activeNode = node.get();
    lastNode = node->prev;
  }
  if (!lastNode) lastNode = nodes.back().get();
}

// The level of the first closed node equals the number of open ones before it: with 0, 1 and 3
// open it is 2.
int npsManager::CountInTurn() const {
  return activeNode ? activeNode->level : static_cast<int>(nodes.size());
}

void npsManager::OnTutorialComplete() { ProcessNodes(); }

// May be called again for an open node, as ValidateNodes does: areas, kinds and variants are
// entered only if they are not known yet, and OnAnimalUnlocked runs only for a newly entered kind.
// The event is posted each time.
void npsManager::UnlockNode(npsNode* node) {
  if (!node) return Log::Error("err");
  node->unlocked = true;
  if (!IsAreaUnlocked(node->area)) unlockedAreas.push_back(node->area);
  for (const GenusName genus : node->genusNames)
    if (!IsAnimalUnlocked(genus)) {
      unlockedAnimals.push_back(genus);
      OnAnimalUnlocked(genus);
    }
  for (const AnimalVariantMetaBase* variant : node->animalVariants)
    if (!IsAnimalVariantUnlocked(variant))
      unlockedAnimalVariants[variant->genusName()].push_back(variant);
  KaltoEventManager::Instance()->PostNotify(KaltoEventKey::ZOO_ENCLOSURE_BOUNDS_CHANGE);
}

void npsManager::OnAnimalUnlocked(GenusName genus) {
  AnimalMeta* kind = AnimalManager::Instance()->GetAnimalMeta(genus);
  ZooAirshipBase* airship = ZooAirshipManager::Instance()->GetAirship();
  // Without an airship, or for a kind whose world belongs to another type of airship, the kind
  // stays unlocked but no enclosure is built here.
  if (!airship || !kind || !kind->baseWorldMeta ||
      kind->baseWorldMeta->airshipType != airship->airshipType)
    return;
  Log::Info("[NPS] Build Animal Enclosure = {0}", ToString(genus));
  airship->ConstructEnclosure(kind);
}

}  // namespace game
