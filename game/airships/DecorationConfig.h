#pragma once
#include <string>

#include "engine/core/Names.h"
#include "game/airships/ZooAirshipType.h"

namespace game {

// What a decoration changes, and for which season it was made.
NAMED_ENUM(DecorationType, EnclosureDefault, ChristmasEnclosure, ShipDefaultFront,
           ChristmasShipFront, OldChristmasShipFront, ShipDefaultBack, ChristmasShipBack,
           OldChristmasShipBack, CNYEnclosure, CNYShipFront, OldCNYFront, CNYShipBack,
           OldCNYShipBack, Front, Back, Enclosure)

// A row of "Kalto/Config/DerocationConfig": a decoration, wherever it may stand.
struct DecorationConfig {
  std::string decorationConfigId;
  DecorationType decorationType = DecorationType::EnclosureDefault;
  ZooAirshipType zooAirshipType = ZooAirshipType::REGULAR;
  std::string nameKey;
  bool isExchange = false;             // sold for an event's tokens
  bool isOnlyMissionGet = false;       // a mission's reward, not to be had otherwise
  std::string decorationActivityType;  // the season or activity that brings it
  bool isAllArea = false;              // enclosures of all worlds may wear it
  // Paths, or what they begin with: DecorationData says how they go on.
  std::string imagePath, homePath, fencePath, groundPath;
};
RECORD(DecorationConfig, decorationConfigId, decorationType, zooAirshipType, nameKey, isExchange,
       isOnlyMissionGet, decorationActivityType, isAllArea, imagePath, homePath, fencePath,
       groundPath)

}  // namespace game
