#pragma once
#include "engine/core/Names.h"
#include "game/Game.h"

namespace game {

// The words and numbers that the game and the live operations' service agree on.
struct LiveOpsConstants {
  static constexpr int RUSULT_CODE_SUCCESS = 0, RUSULT_CODE_FAILED = 1,
                       RESILT_CODE_REMOVE_ANALYSIS_DATA = 97;
  static constexpr const char *KEY_CODE = "code", *KEY_DATA = "data", *KEY_REQUEST_ID = "requestId",
                              *ACTION_API_GET_ACTIVE_EVENT = "getActiveEvent",
                              *ACTION_API_GET_PERMANENT_EVENT = "getPermanentEvent",
                              *ACTION_API_GET_VIP_EVENT = "getVipEvent",
                              *ACTION_API_CLICK_EVENT = "clickEvent",
                              *ACTION_API_BUY_EVENT = "buyEvent",
                              *SEND_DATA_VIP_TOTAL_MONEY = "totalMoney";
};

// How a question ended. The service may answer with other numbers too. Waiting: it was just sent.
NAMED_ENUM(LiveOpsEvent, Successed = 0, Failed = 1, GameIdError = 98, MethodNotExist = 99,
           NoActivity = 100, EmptyGoods = 101, UnknowsError = 999, Waiting = 1000)
NAMED_ENUM(LiveOpsEventType, none, normal, permanent, vip)
NAMED_ENUM(StorePlatform, Apple, Apple_US, GooglePlay, CN)

}  // namespace game
