#pragma once
#include "engine/core/Names.h"
#include "game/Game.h"

namespace game {

// Whether the device holds a save from the time before accounts, and whether an account took it
// over.
NAMED_ENUM(DataStatusType, undefined, newer, older, olderMerged)

class DataStatus {
 public:
  static void InitDataType();  // decides on the first start
  static DataStatusType GetDataType();
  static void UpdateDataType(DataStatusType type);
  static bool IsDataType(DataStatusType type) { return GetDataType() == type; }
};

}  // namespace game
