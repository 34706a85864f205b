#pragma once
#include <string>
#include <vector>

#include "engine/core/Fields.h"
#include "game/core/Singleton.h"
#include "game/core/online/OnlineNoticeData.h"

namespace game {

NAMED_ENUM(NoticeType, Normal, SpecialEvent)

// What one version of the game has to tell.
struct UpdateNoticeModel {
  int updateNoticeVersion = 0;
  std::string updateNoticeProfabsName;  // its screen, below Kalto/Prefabs/UI/notice/
  NoticeType noticeType = NoticeType::Normal;
  bool IsNoticeType(NoticeType type) const { return noticeType == type; }
};
RECORD(UpdateNoticeModel, updateNoticeVersion, updateNoticeProfabsName, noticeType)

// Tells once on each phone what an update has brought, when the publisher has switched that on.
class UpdateNoticeManager : public Singleton<UpdateNoticeManager> {
  COMPONENT(UpdateNoticeManager, Singleton<UpdateNoticeManager>)
 public:
  // The last step of the start: ends when the player has closed the notice, or when none is due.
  Routine Notice(Ref<Transform> parent);

  const UpdateNoticeModel* GetNoticeModel(int currentVersion) const;  // null when there is none
  bool IsCanNotice(const UpdateNoticeModel* model) const;

 protected:
  void OnCreate() override { onlineNoticeData_ = OnlineNoticeData::Create(); }

 private:
  std::vector<UpdateNoticeModel> updateNoticeList;
  int currentNoticeVersion = 0;
  OnlineNoticeData onlineNoticeData_;
};

}  // namespace game
