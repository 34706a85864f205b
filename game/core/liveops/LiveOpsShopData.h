#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Json.h"
#include "game/core/liveops/LiveOpsConstants.h"

namespace game {

// What a pack of the live operations brings.
struct LiveOpsRewardData {
  std::string RewardId, RewardKey, RewardName, RewardDesc;
  float Price = 0;
  std::string Tier, RewardTypeStr;
  float RewardCount = 0;
};

// Something that is sold, or sold in the place of something else.
struct LiveOpsShopPackageData {
  std::string PackageId, Platform, SerialNumber, PackageName;
  std::string PackageTypeStr;       // the name of a SaleMode
  float Discount = 0;               // percent
  std::string GameProductId;        // the game's product
  std::string GameTargetProductId;  // whose place it takes
  int ExtraCurrencyCount = 0;       // percent
  std::string PackageTitle, PackageSubTitle, PackageDesc;
  std::string PackagePic, PackagePicMd5, PackageSubPic, PackageSubPicMd5;  // addresses, digests
  float Price = 0;
  std::string PackageRemark;
  int64_t CreateTimeStamp = 0, UpdateTimestamp = 0;
  std::string MarketProductId;
  std::vector<LiveOpsRewardData> RewardList;
};

// An event of the live operations: packs that are on sale together.
struct LiveOpsShopData {
  std::string EventId, EventName;
  std::string StartTime, EndTime;  // "2021-03-05 08:30:00"
  std::string GiftPackageNames, GiftPackageIds, Platform, Version, area_list_str;
  LiveOpsEventType eventType = LiveOpsEventType::none;
  std::vector<LiveOpsShopPackageData> LiveOpsShopPackageDataList;

  // Reads numbers and words alike; what is missing stays empty. None for anything but an object.
  static std::optional<LiveOpsShopData> Create(const Json& data);
};

}  // namespace game
