#include "game/ads_analytics/OnlineAdvertLogicData.h"

#include "engine/core/Log.h"

namespace game {

int OnlineAdvertLogicData::GetReviveScore(int defaultValue) const {
  engine::NotBuilt("OnlineAdvertLogicData::GetReviveScore");
  return defaultValue;
}
bool OnlineAdvertLogicData::IsTriggerDoubleCoins() const {
  engine::NotBuilt("OnlineAdvertLogicData::IsTriggerDoubleCoins");
  return {};
}
int OnlineAdvertLogicData::GetCoinTimes() const {
  engine::NotBuilt("OnlineAdvertLogicData::GetCoinTimes");
  return GetDefaultCoinTimes();
}

int OnlineAdvertLogicData::GetMaxOpenBusinessValue(int defaultValue) const {
  engine::NotBuilt("OnlineAdvertLogicData::GetMaxOpenBusinessValue");
  return defaultValue;
}

int OnlineAdvertLogicData::GetOpenBusinessTimes() const {
  engine::NotBuilt("OnlineAdvertLogicData::GetOpenBusinessTimes");
  return 2;
}

bool OnlineAdvertLogicData::IsTriggerDoublePresents(int) const {
  engine::NotBuilt("OnlineAdvertLogicData::IsTriggerDoublePresents");
  return false;
}
int OnlineAdvertLogicData::GetPresentsTimes() const {
  engine::NotBuilt("OnlineAdvertLogicData::GetPresentsTimes");
  return 2;
}

}  // namespace game
