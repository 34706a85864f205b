#pragma once

namespace game {

// What analytics call the lucky draw.
struct SwrveLuckyDrawConstants {
  static constexpr const char* FREE_GACHA = "free_gacha";
  static constexpr const char* VIDEO_GACHA = "video_gacha";
  static constexpr const char* RE_GACHA = "re_gacha";
  static constexpr const char* GET_BUFF = "get_buff";
  static constexpr const char* CUMULATIVE_REWARD = "cumulative_reward";
  static constexpr const char* CUMULATIVE_VALUE = "cumulative_";  // and the number of draws
};

}  // namespace game
