#include "game/ads_analytics/NativeAdController.h"

#include "game/ads_analytics/NativeAdview.h"
#include "game/core/GamePrefabsLoader.h"
#include "game/screens/UIController.h"

namespace game {

static constexpr const char* kRowOfMissions = "China/NativeAd/MissionNativeAdview";

NativeAdview* NativeAdController::Made(Ref<NativeAdview>& view, const char* prefab,
                                       const char* list) {
  if (view) return view.get();
  Transform* parent = UIController::Instance()->uiAnim->transform()->Find(list);
  if (!parent) return nullptr;
  if (const SceneObject* made = GamePrefabsLoader::LoadUiPrefabs(prefab, parent))
    view = made->Get<NativeAdview>();
  if (view) nativeAdviews.push_back(view);
  return view.get();
}

NativeAdview* NativeAdController::endGameNativeAdview() {
  return Made(_endGameNativeAdview, "China/NativeAd/MiddleBarsNativeAdview",
              "MiddleBars/MissionList");
}
NativeAdview* NativeAdController::missionBarNativeAdview() {
  return Made(_missionBarNativeAdview, kRowOfMissions, "MissionGame/GameView/MissionList");
}
NativeAdview* NativeAdController::missionZooBarNativeAdview() {
  return Made(_missionZooBarNativeAdview, kRowOfMissions, "MissionZoo/SettingsView/MissionList");
}

NativeAdview* NativeAdController::ViewFor(NativeAdTrigger trigger) {
  if (trigger == NativeAdTrigger::GameEnd) return endGameNativeAdview();
  if (trigger == NativeAdTrigger::MissionUI) return missionZooBarNativeAdview();
  return missionBarNativeAdview();
}

}  // namespace game
