#include "game/core/GamePrefabsLoader.h"

#include <iterator>

#include "engine/core/Log.h"
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"

namespace game {
namespace {

constexpr const char* kManagerFolder = "Kalto/Prefabs/Manager/";

// Managers look each other up while they are made, so this order matters.
constexpr const char* kManagers[] = {
    "KaltoSDK/KaltoSDKManager",
    "KTPlay/KTPlay",
    "KTPlay/KTPlaySDKManager",
    "FeatureDifferencesManager",
    "PushMessage",
    "PopupManager",
    "GamePauseManager",
    "UIControllerManager",
    "LoginManager",
    "AchievementManager",
    "LeaderboardManager",
    "KaltoDataManager",
    "AnalyticManager",
    "iCloudManager",
    "Payment/PaymentManager",
    "RateManager",
    "RecordVideoManager",
    "DialogManager",
    "UpdateNoticeManager",
    "ABTestManager",
    "Payment/SubscribeManager",
    "PromotionIAPManager",
    "UnlockAreaManager",
    "RewardManager",
    "ShipUpgradeTermReplaceManager",
    "LiveOpsManager",
    "China/PaymentManagerChina",
    "China/AdToIAPManager",
    "China/GiftManager",
    "China/ChinaUIManager",
    "China/ChannelLoginManager",
    "China/ShopManager",
    "MapDiscountManager",
    "LuckyDrawManager",
    "VipManager",
    "SpecialBossManager",
    "EpicAnimalManager",
    "LassoManager",
    "DecorationManager",
    "RechargeGiftManager",
    "CustomPackageManager",
    "MediumEventsManager",
    "BadgeManager",
};

SceneObject* Make(const std::string& folder, const std::string& name, Transform* parent,
                  bool worldPositionStays) {
  if (const SceneObject* prefab = Templates::Load(folder + name, true))
    return World::Instantiate(prefab, parent ? parent->object() : nullptr, worldPositionStays);
  Log::Warning("Prefab not found: {}", name);
  return nullptr;
}

}  // namespace

bool GamePrefabsLoader::LoadAhead(size_t n) {
  if (n >= std::size(kManagers)) return false;
  Templates::Load(kManagerFolder + std::string(kManagers[n]), true);
  return true;
}

void GamePrefabsLoader::LoadAllManagerPrefabs(Transform* parent) {
  if (!parent) return;
  Transform* root = World::Create("KALTO")->transform();
  root->SetParent(parent);
  for (const char* name : kManagers) LoadManagerPrefabs(name, root);
}

SceneObject* GamePrefabsLoader::LoadManagerPrefabs(const std::string& prefabsName,
                                                   Transform* parent) {
  return Make(kManagerFolder, prefabsName, parent, true);
}

SceneObject* GamePrefabsLoader::LoadUiPrefabs(const std::string& name, Transform* parent,
                                              bool worldPositionStays) {
  // On the HUD itself it is a window: over all screens, below prompts, guides and the wipe.
  Transform* windows = parent ? parent->Find("Windows") : nullptr;
  return Make("Kalto/Prefabs/UI/", name, windows ? windows : parent, worldPositionStays);
}

SceneObject* GamePrefabsLoader::LoadUiPrefabsWithSiblingIndex(const std::string& name,
                                                              Transform* parent, int siblingIndex) {
  SceneObject* made = LoadUiPrefabs(name, parent);
  if (made && siblingIndex >= 0) made->transform()->SetSiblingIndex(siblingIndex);
  return made;
}

SceneObject* GamePrefabsLoader::LoadGameResPrefabs(const std::string& name, Transform* parent) {
  return Make("", name, parent, false);
}

}  // namespace game
