#include "game/screens/KaltoUIMenuController.h"

#include "engine/core/Log.h"
#include "game/ads_analytics/Report.h"
#include "game/core/GamePrefabsLoader.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/KaltoLocalization.h"
#include "game/customisation/LassoManager.h"
#include "game/offers/NewUserManager.h"
#include "game/offers/SpecialOfferManager.h"
#include "game/platform/AchievementManager.h"
#include "game/platform/KTPlaySDKManager.h"
#include "game/platform/KaltoSDKManager.h"
#include "game/platform/LeaderboardManager.h"
#include "game/platform/LoginManager.h"
#include "game/screens/Shown.h"

namespace game {

FIELDS(KaltoUIMenuController, ktplayFrom, ktplayButton, twitterButton, loginOrLogoutButton,
       achievementImage, leaderboardImage, loginImage, logoutImage, hatImage)
HANDLERS(KaltoUIMenuController, OnButtonPressed)

static void SetIcon(const Ref<Image>& image, const char* path) {
  if (!image) return;
  if (const SpriteRef icon = Sprite::Load(path)) image->SetSprite(icon);
}

void KaltoUIMenuController::OnCreate() {
  const bool inZoo = ktplayFrom == KTPlayFrom::Zoo;
  Show(ktplayButton, inZoo);
  Show(twitterButton, false);
  SetIcon(achievementImage, "Kalto/Textures/AchievementButtonGP");
  SetIcon(leaderboardImage, "Kalto/Textures/LeaderboardButtonGP");
  if (inZoo && !KaltoLocalization::IsChinaChannel())
    GamePrefabsLoader::LoadUiPrefabsOrder("GoogleLoginPanel", transform(), 0);
  Show(loginOrLogoutButton, false);
  if (LassoManager::Instance()->IsEnable()) {
    if (SceneObject* hat = object()->Find("hats/button_topface/Image"))
      hatImage = hat->Get<Image>();
    ChangeHatIcon();
  }
}

void KaltoUIMenuController::OnEnable() {
  SpecialOfferManager::Instance()->ShowSaleButton(NewUserManager::Instance()->IsShowNewUserBtn());
  MatchLoginOrLogoutImage();
  SetSaleOrder();
}

void KaltoUIMenuController::ChangeHatIcon() {
  SetIcon(hatImage, "Kalto/Textures/Lasso/Equipment_Home");
}

void KaltoUIMenuController::SetSaleOrder() {
  if (SceneObject* sale = object()->FindStartingWith("sale"))
    sale->transform()->SetSiblingIndex(sale->parent()->transform()->childCount() - 1);
}

void KaltoUIMenuController::MatchLoginOrLogoutImage() {
  if (!loginOrLogoutButton || !loginOrLogoutButton->activeSelf()) return;
  const bool isIn = LoginManager::Instance()->IsLogin();
  if (loginImage) loginImage->object()->SetActive(!isIn);
  if (logoutImage) logoutImage->object()->SetActive(isIn);
}

static void TellNoNetwork() {
  KaltoEventManager::Instance()->PostNotify(KaltoEventKey::SHOW_NETWORK_ERROR_DIALOG);
}

void KaltoUIMenuController::OpenForPlayer(const std::string& page, void (*open)()) {
  Report("playersPageOpened", page);
  if (!KaltoSDKManager::HasNetwork()) return TellNoNetwork();
  LoginManager::Instance()->Login(
      [self = Ref<KaltoUIMenuController>(this), open](int resultCode) {
        if (resultCode != 1) return;
        if (self) self->MatchLoginOrLogoutImage();
        open();
      },
      false);
}

void KaltoUIMenuController::OnButtonPressed(std::string name) {
  if (name == "KTPlay") {
    Log::Info("OnShowKTPlayerPressed");
    if (!KaltoSDKManager::HasNetwork()) return TellNoNetwork();
    KTPlaySDKManager::Instance()->ShowKTPlay();
    Report("forumOpened");
  } else if (name == "Achievement") {
    Log::Info("OnAchievementPressed");
    OpenForPlayer(name, [] { AchievementManager::Instance()->OpenAchievement(); });
  } else if (name == "Leaderboard") {
    Log::Info("OnLeaderboardPressed");
    OpenForPlayer(name, [] { LeaderboardManager::Instance()->LeaderboardsOpen(); });
  } else if (name == "LoginORLogout") {
    const auto login = LoginManager::Instance();
    const auto match = [self = Ref<KaltoUIMenuController>(this)](int resultCode) {
      if (self && resultCode == 1) self->MatchLoginOrLogoutImage();
    };
    if (login->IsLogin())
      login->Logout(match);
    else
      login->Login(match, false);
  }
}

}  // namespace game
