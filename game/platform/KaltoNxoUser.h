#pragma once
#include <cstdint>
#include <string>

#include "engine/core/Names.h"
#include "game/Game.h"

namespace game {

class SdkAnswer;

NAMED_ENUM(ThirdLoginChannel, UNKNOWN, WECHAT, QQ, QQ_HALL = 4, SINA_WEIBO)
NAMED_ENUM(SubmitType, enterServer, levelUp, createRole, exitServer)

// The player as the publisher's services know them.
struct KaltoNxoUser {
  static constexpr int CONST_GENDER_MALE = 1, CONST_GENDER_FEMALE = 2;

  std::string playerId, userId, nickName;
  int level = 0, age = 0, gender = 0;
  std::string gameServerId;
  std::string thirdpartyUid, thirdpartyToken;  // of a login at another service
  ThirdLoginChannel thirdpartyChannel = ThirdLoginChannel::UNKNOWN;
  int partyid = 0;
  std::string partyname;
  int partyroleid = 0;
  std::string partyrolename;
  int power = 0;
  SubmitType type = SubmitType::enterServer;
  int64_t roleCTime = 0;

  std::string toJson() const;                                  // an empty text is written as null
  static KaltoNxoUser getEntityToJson(const SdkAnswer& data);  // of a login's answer
};

}  // namespace game
