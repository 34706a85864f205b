#pragma once
#include <functional>
#include <string>
#include <vector>

#include "game/core/online/OnlineDataBase.h"

namespace game {

// A time in which products are recommended. A player gets one list for each.
struct AiSaleItemData {
  int start = 0, end = 0;  // the end does not belong to it
  std::string key;         // names it in the save
};

// When products are recommended to players, and how many: the blocks "Special_Ai_Sale_Data",
// "Special_Ai_Offer_Data" and "Special_Swrve_Sale_Data".
class AiSaleOnlineData : public OnlineDataBase {
 public:
  // isLocal: days of the player's clock, "20210305"; otherwise hours of UTC, "2021030508".
  AiSaleOnlineData(const std::string& keyPrefix, bool isLocal)
      : keyPrefix_(keyPrefix), isLocal_(isLocal) {}
  void UpdateParamByDict(const Json& dictionary) override;
  // As a short text: "0/3/global/on/start|end|key=start|end|key".
  std::string GetSaveValue() const;
  bool LoadData(const std::string& text);  // false: it is no such text

  int Now() const;
  const AiSaleItemData* GetActiveTimeData() const;  // null: none now
  int GetRemainedTime() const;                      // of it; 0: none now
  // Asks the service, at most every five minutes.
  void AskForRecommendations(std::function<void(const std::vector<std::string>& ids)> onAnswer);

  int sameCount = 0;   // of each kind
  int totalCount = 0;  // altogether

 private:
  std::string keyPrefix_;
  bool isLocal_;
  std::vector<AiSaleItemData> openTimeList_;  // the earliest first
  int asked_ = 0;                             // second of the last question; 0: none yet
};

}  // namespace game
