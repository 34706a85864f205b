/*
 * Translates the player's record to and from the JSON of the publisher's services. Writing covers
 * all fields, while reading takes only those expected in a login's answer, so party, power, type
 * and roleCTime keep their defaults in a record that was read.
 */
#include "game/platform/KaltoNxoUser.h"

#include <nlohmann/json.hpp>

#include "game/platform/SdkAnswer.h"

namespace game {

std::string KaltoNxoUser::toJson() const {
  const auto text = [](const std::string& t) { return t.empty() ? Json() : Json(t); };
  // Enums go out as numbers, so reordering them changes what is sent: SINA_WEIBO is 5, as it
  // follows QQ_HALL = 4, and levelUp is 1. The text holds thirdpartyToken and must not be logged
  // as it is.
  return Json{{"playerId", text(playerId)},
              {"userId", text(userId)},
              {"nickName", text(nickName)},
              {"level", level},
              {"age", age},
              {"gender", gender},
              {"gameServerId", text(gameServerId)},
              {"thirdpartyUid", text(thirdpartyUid)},
              {"thirdpartyToken", text(thirdpartyToken)},
              {"thirdpartyChannel", static_cast<int>(thirdpartyChannel)},
              {"partyid", partyid},
              {"partyname", text(partyname)},
              {"partyroleid", partyroleid},
              {"partyrolename", text(partyrolename)},
              {"power", power},
              {"type", static_cast<int>(type)},
              {"roleCTime", roleCTime}}
      .dump();
}

// Reads a user from an answer, despite its name. A missing number becomes 0, which for the channel
// means UNKNOWN.
KaltoNxoUser KaltoNxoUser::getEntityToJson(const SdkAnswer& answer) {
  KaltoNxoUser user;
  user.playerId = answer.Text("playerId");
  user.userId = answer.Text("userId");
  user.nickName = answer.Text("nickName");
  user.gameServerId = answer.Text("gameServerId");
  user.thirdpartyUid = answer.Text("thirdpartyUid");
  user.thirdpartyToken = answer.Text("thirdpartyToken");
  user.level = answer.IntOr("level", 0);
  user.age = answer.IntOr("age", 0);
  user.gender = answer.IntOr("gender", 0);
  user.thirdpartyChannel = static_cast<ThirdLoginChannel>(answer.IntOr("thirdpartyChannel", 0));
  return user;
}

}  // namespace game
