#pragma once
#include <string>

#include "engine/core/Fields.h"
#include "game/Game.h"

namespace game {

// The game's account at the service that runs campaigns. The sandbox is for trying one out.
struct AppKeyConfig {
  int sanboxAppId = 0;
  std::string sanboxAppKey;
  int productionAppId = 0;
  std::string productionAppKey;
};
RECORD(AppKeyConfig, sanboxAppId, sanboxAppKey, productionAppId, productionAppKey)

// The live operations' service. Requests are signed with the word, which only it and the game know.
struct LiveOpsSettings {
  std::string server, debugServer, appKey, signatureWord;
};
RECORD(LiveOpsSettings, server, debugServer, appKey, signatureWord)

// The service that knows what minors may. Requests are signed with the word.
struct AntiAddictionSettings {
  std::string server;  // its address, with the slash at the end
  std::string signatureWord;
};
RECORD(AntiAddictionSettings, server, signatureWord)

// The service that recommends offers.
struct RecommendationSettings {
  std::string ingestionServer, server, apiKey;
  std::string unknownDevice;  // stands for phones that tell no id
};
RECORD(RecommendationSettings, ingestionServer, server, apiKey, unknownDevice)

// Addresses, accounts and keys of the services that the publisher runs for the game:
// assets/platform/Services.json. A build that is given out brings its own file. Never log a key.
struct ServiceSettings {
  AppKeyConfig campaigns, campaignsInChina;
  LiveOpsSettings liveOps;
  AntiAddictionSettings antiAddiction;
  RecommendationSettings recommendations;

  static const ServiceSettings& Get();  // read once in each run of the program
};
RECORD(ServiceSettings, campaigns, campaignsInChina, liveOps, antiAddiction, recommendations)

}  // namespace game
