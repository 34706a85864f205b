#include "game/screens/UpdateNoticeManager.h"

#include <algorithm>

#include "engine/app/SettingsStore.h"
#include "engine/scene/World.h"
#include "game/core/GamePrefabsLoader.h"
#include "game/events/SpecialEventManager.h"

namespace game {

FIELDS(UpdateNoticeManager, updateNoticeList, currentNoticeVersion)

static constexpr const char* kSeen = "storedVersion";  // the last notice that was closed

const UpdateNoticeModel* UpdateNoticeManager::GetNoticeModel(int currentVersion) const {
  const auto found =
      std::find_if(updateNoticeList.begin(), updateNoticeList.end(),
                   [&](const auto& m) { return m.updateNoticeVersion == currentVersion; });
  return found == updateNoticeList.end() ? nullptr : &*found;
}

bool UpdateNoticeManager::IsCanNotice(const UpdateNoticeModel* model) const {
  if (!model) return false;
  return model->IsNoticeType(NoticeType::Normal)
             ? onlineNoticeData_.IsEnable()
             : static_cast<bool>(SpecialEventManager::Instance()->activeEvent);
}

Routine UpdateNoticeManager::Notice(Ref<Transform> parent) {
  const UpdateNoticeModel* model = GetNoticeModel(currentNoticeVersion);
  const bool isDue = IsCanNotice(model) &&
                     onlineNoticeData_.IsNoticeVersion(currentNoticeVersion) &&
                     SettingsStore::GetInt(kSeen) < currentNoticeVersion &&
                     !model->updateNoticeProfabsName.empty();
  Ref<SceneObject> screen;
  if (isDue)
    screen = GamePrefabsLoader::LoadUiPrefabs("notice/" + model->updateNoticeProfabsName,
                                              parent.get(), false);
  if (screen) {
    while (screen && screen->activeSelf()) co_await NextFrame();
    if (screen) World::Destroy(screen.get());
    SettingsStore::SetInt(kSeen, currentNoticeVersion);
    SettingsStore::Save();
  }
  SpecialEventManager::Instance()->CheckStartGameUIToShow();
}

}  // namespace game
