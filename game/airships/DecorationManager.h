#pragma once
#include <string>

#include "game/core/Singleton.h"

namespace game {

class DecorationData;
class DecorationShipInfoUI;
// The airship's decorations.
class DecorationManager : public Singleton<DecorationManager> {
  COMPONENT(DecorationManager, Singleton<DecorationManager>)
 public:
  Ref<DecorationShipInfoUI> decorationShipInfoUI;

  bool IsDecorationUnlock(const std::string& ids) const;              // group and item: "flag_3"
  const DecorationData* GetDecoration(const std::string& ids) const;  // null if missing
  void UnlockDecoration(const std::string& ids);
};

}  // namespace game
