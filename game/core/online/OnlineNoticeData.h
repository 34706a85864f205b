#pragma once
#include "game/core/online/OnlineTimeDataBase.h"

namespace game {

// When the notice of an update may show, and which: "notice_v" is its version.
class OnlineNoticeData : public OnlineTimeDataBase {
 public:
  static OnlineNoticeData Create();  // as it stands online now
  void Init();
  void UpdateParamByDict(const Json& dictionary) override;
  bool IsNoticeVersion(int version) const { return version == _noticeVersion; }

 private:
  int _noticeVersion = 0;
};

}  // namespace game
