#pragma once

namespace game {

// What analytics call the lucky draw.
struct SwrveLuckyDrawConstants {
  static constexpr const char* BUFF = "buff";
  static constexpr const char* OPEN = "open";
  static constexpr const char* CLOSE = "close";
  static constexpr const char* FREE_GACHA = "free_gacha";
  static constexpr const char* VIDEO_GACHA = "video_gacha";
  static constexpr const char* RE_GACHA = "re_gacha";
  static constexpr const char* RESULT = "result";
  static constexpr const char* GET_BUFF = "get_buff";
  static constexpr const char* CUMULATIVE_REWARD = "cumulative_reward";
  static constexpr const char* CLICK = "click";
  static constexpr const char* PUSH = "push";
  static constexpr const char* DISPLAY = "display";
  static constexpr const char* SUCCESS = "success";
  static constexpr const char* TICKRT = "ticket";
  static constexpr const char* SUPER_REWARD = "super_reward";
  static constexpr const char* MORE_COIN = "more_coin";
  static constexpr const char* MORE_RATE_ANIMAL = "more_rare_animal";
  static constexpr const char* REVIVE = "revive";
  static constexpr const char* START_RUN = "start_run";
  static constexpr const char* FASTER_ANIMAL_TAMING = "faster_animal_taming";
  static constexpr const char* COIN = "coin";
  static constexpr const char* TICKET = "ticket";
  static constexpr const char* RETURN = "return";
  static constexpr const char* GET = "get";
  static constexpr const char* CUMULATIVE_VALUE = "cumulative_";  // and the number of draws
};

}  // namespace game
