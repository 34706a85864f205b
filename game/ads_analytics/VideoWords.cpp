#include "game/ads_analytics/VideoWords.h"

#include "game/ads_analytics/Report.h"
#include "game/screens/UIControllerManager.h"

namespace game {

VideoWords Videos::DoubleCoins() {
  VideoWords words = kDoubleCoins;
  if (UIControllerManager::Instance()->IsTriggerMoreCoinTimes())
    words.place = SwrveAdsConstants::TRIPLE_COIN;
  return words;
}

static void ReportVideo(const VideoWords& words, const char* publisherWord, const char* step) {
  Report("videoOfPlace", publisherWord, words.campaign, words.detail, step);
  Report("videoAtPlace", words.place, step);
}
void ReportVideoShown(const VideoWords& words) {
  ReportVideo(words, words.shown, SwrveAdsConstants::DISPLAY);
  Report("videoOffered");
}
void ReportVideoClick(const VideoWords& words) {
  ReportVideo(words, words.clicked, SwrveAdsConstants::CLICK);
}

void ReportVideoResult(const VideoWords& words, AdEvent result) {
  if (result != AdEvent::AdEventFinish)
    return Report("videoMissed", result == AdEvent::AdEventShowFail ? words.failed : words.skipped);
  ReportVideo(words, words.watched, SwrveAdsConstants::SUCCESS);
}

}  // namespace game
