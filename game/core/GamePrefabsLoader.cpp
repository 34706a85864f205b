#include "game/core/GamePrefabsLoader.h"

#include <algorithm>
#include <iterator>
#include <vector>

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

// What the first frames of the game's scene take besides them, down to the title's view.
constexpr const char* kTakenAtOnce[] = {
    "Kalto/Prefabs/UI/Lasso/LassoSelectionScreen",
    "Events/Common/Purchase",
    "zoo/enclosures/buffalo",
    "zoo/enclosures/zebra",
    "zoo/enclosures/elephant",
    "Worlds/Savannah/Animals/buffalo0",
};
constexpr const char* kShip = "ZooAirship/ZooAirshipRegular";

std::vector<std::string> TakenFirst() {
  std::vector<std::string> all;
  for (const char* name : kManagers) all.push_back(std::string(kManagerFolder) + name);
  all.insert(all.end(), std::begin(kTakenAtOnce), std::end(kTakenAtOnce));
  std::ranges::move(Templates::StillToLoad(kShip), std::back_inserter(all));
  all.emplace_back(kShip);
  return all;
}

SceneObject* Make(const std::string& folder, const std::string& name, Transform* parent,
                  bool worldPositionStays) {
  if (const SceneObject* prefab = Templates::Load(folder + name, true))
    return World::Instantiate(prefab, parent ? parent->object() : nullptr, worldPositionStays);
  Log::Warning("Prefab not found: {}", name);
  return nullptr;
}

}  // namespace

bool GamePrefabsLoader::LoadAhead(size_t n) {
  static const std::vector<std::string> all = TakenFirst();
  if (n >= all.size()) return false;
  Templates::Load(all[n], true);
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
