#pragma once
#include "engine/core/Names.h"
#include "game/platform/KaltoNxoConstants.h"  // AdEvent

namespace game {

// Which kind of advertisement an answer is about.
NAMED_ENUM(KaltoAdsType, KaltoAdsTypeNone = -1, KaltoAdsTypeBanner = 1001,
           KaltoAdsTypeInterstitial = 1002, KaltoAdsTypeVideo = 1003, KaltoAdsTypeNative = 1005,
           KaltoAdsTypeSplash = 1006, KaltoAdsTypeRewardGame = 1007)

// Flags: one across and one up or down.
enum BannerAdAlign {
  BannerAdAlignLeft = 1,
  BannerAdAlignHorizontalCenter = 2,
  BannerAdAlignRight = 4,
  BannerAdAlignTop = 8,
  BannerAdAlignVerticalCenter = 16,
  BannerAdAlignBotton = 32
};

}  // namespace game
