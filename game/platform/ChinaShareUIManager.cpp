#include "game/platform/ChinaShareUIManager.h"

#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/core/FormatText.h"
#include "game/core/GamePrefabsLoader.h"
#include "game/core/KaltoLocalization.h"
#include "game/core/economy/EconomyManager.h"
#include "game/core/online/OnlineParameter.h"
#include "game/platform/ChannelLoginManager.h"
#include "game/screens/UIController.h"
#include "game/zoo/ZooManager.h"

namespace game {

FIELDS(ChinaShareUIManager)

static constexpr const char* szWarning = "首次分享立刻获得{0}金币!";
static constexpr int iRequire = 3;  // animals; players with more may share for coins

bool ChinaShareUIManager::ShareButtonIsAvailable() {
  if (KaltoLocalization::IsWechatChannel() &&
      ChannelLoginManager::Instance()->IsWechatLoginType(WechatLoginType::Tourists))
    return false;
  return OnlineParameter::ShareEnable();
}

bool ChinaShareUIManager::HasEnoughAnimals() {
  return ZooManager::Instance()->AnimalCountTotal() > iRequire;
}

SceneObject* ChinaShareUIManager::ShareButton() {
  const UIController* ui = World::FindFirst<UIController>();
  return ui ? ui->object()->Find("CANVAS/HUD/Results/bar_bot/button_Share") : nullptr;
}

void ChinaShareUIManager::OnStart() {
  if (KaltoLocalization::IsChinaChannel()) initShareButton();
}

void ChinaShareUIManager::initShareButton() {
  const SceneObject* button = ShareButton();
  SceneObject* icon = button ? button->Find("button_topface/icon") : nullptr;
  if (icon && ShareButtonIsAvailable()) {
    icon->SetActive(false);
    GamePrefabsLoader::LoadUiPrefabs("China/Share/ShareButtonTitle", icon->parent()->transform());
  }
  RemoveShareButtons();
}

void ChinaShareUIManager::RemoveShareButtons() {
  SceneObject* button = ShareButton();
  if (!button || ShareButtonIsAvailable()) return;
  if (Transform* resume = button->transform()->parent()->Find("Button_Resume")) {
    Vec3 place = resume->localPosition();
    place.x = -resume->AsRect()->width() / 2;
    resume->SetLocalPosition(place);
  }
  World::Destroy(button);
  // Below photos, newborns and new hats.
  for (const Button* other : World::FindAll<Button>(true))
    if (other->name() == "Share") other->object()->SetActive(false);
}

void ChinaShareUIManager::checkShow() {
  if (!KaltoLocalization::IsChinaChannel()) return;
  RemoveShareButtons();
  const SceneObject* button = ShareButton();
  if (!button || transformShareRewardWarning || _bIsShared || !HasEnoughAnimals()) return;
  transformShareRewardWarning = GamePrefabsLoader::LoadUiPrefabs(
      "China/Share/ShareRewardWarning", button->Find("button_topface")->transform());
  if (transformShareRewardWarning)
    transformShareRewardWarning->Find("Text")->Get<Text>()->SetText(
        FormatText(szWarning, {OnlineParameter::GetShareRewardCoin()}));
}

void ChinaShareUIManager::ShareCallBack(bool bIsSuccess) {
  if (!bIsSuccess || _bIsShared || !HasEnoughAnimals()) return;
  _bIsShared = true;
  EconomyManager::Instance()->EarnMoney(OnlineParameter::GetShareRewardCoin(), "Share", "Share",
                                        true, true);
  if (transformShareRewardWarning) transformShareRewardWarning->SetActive(false);
}

}  // namespace game
