#pragma once
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "game/airships/DecorationData.h"
#include "game/core/ConfigTable.h"
#include "game/run/kinds/GenusName.h"

namespace game {

// A row of "Kalto/Config/EnclosureDerocations": a place on the airship, or the enclosures of a
// world, with what they may wear. The player chooses one for the place, or one for each kind.
class DecorationWholeData {
 public:
  static std::vector<ConfigTable::Line> Lines();  // of the table
  using Configs = std::function<const DecorationConfig*(const std::string& id)>;
  // The cells of its line: id, area (-1: the ship's), decorations up to the first empty cell.
  // Null for a line that is too short.
  static std::unique_ptr<DecorationWholeData> Create(const std::vector<std::string>& cells,
                                                     const Configs& configs);

  DecorationData* GetDecorationData(const std::string& decorationId) const;  // null if missing
  DecorationData* GetdefaultDecoration() const;                              // null if missing
  std::string GetDefaultId() const;      // worn until the player chooses; may be empty
  bool IsOnlyDefaultDecoration() const;  // there is nothing to choose from yet
  void UnlockAllDecoration();            // the caller saves

  // What is worn; the kind counts for enclosures only. Changes are saved by the caller.
  std::string GetCurrentEquipedDecorationId(GenusName genus = GenusName::none) const;
  void SetCurrentEquipedDecorationId(const std::string& decorationId,
                                     GenusName genus = GenusName::none);
  DecorationData* GetCurrentEquipedDecoration(GenusName genus = GenusName::none) const;
  bool IsCurrentEquipedDefaultEnclosureDefault(GenusName genus) const;

  std::string id;
  Area area = Area::Tutorial;
  std::vector<std::unique_ptr<DecorationData>> decorationDatas;

 private:
  CloudString* Equipped(GenusName genus) const;  // null for enclosures without a kind
  mutable std::map<GenusName, CloudString> equipped_;
};

}  // namespace game
