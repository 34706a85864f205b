#include "game/customisation/BadgeUIController.h"

#include <algorithm>

#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/core/ConfigTable.h"
#include "game/core/GamePrefabsLoader.h"
#include "game/core/economy/RewardType.h"
#include "game/core/save/Cloud.h"
#include "game/customisation/BadgeDetailUI.h"
#include "game/customisation/BadgeExchangeOnlineData.h"
#include "game/customisation/BadgeNotice.h"
#include "game/screens/Hud.h"
#include "game/screens/TabView.h"
#include "game/screens/UIController.h"
#include "game/store/ShopUI.h"

namespace game {

FIELDS(BadgeUIController, disableForTutorial)

static SceneObject* MakeOnHud(const char* name) {
  return GamePrefabsLoader::LoadUiPrefabs(name, Hud::Root());
}

void BadgeUIController::OnCreate() {
  for (const std::string& piece : Split(newTips, '|')) {
    const size_t comma = piece.find(',');
    if (comma == std::string::npos) continue;
    if (const auto type = Parse<RewardType>(piece.substr(0, comma)))
      m_newDict[*type] = piece.substr(comma + 1);
  }
}

// ---- notices

BadgeNotice* BadgeUIController::GetNotice() {
  SceneObject* made = MakeOnHud("notice/BadgeRoot");
  return made ? made->Get<BadgeNotice>().get() : nullptr;
}
SceneObject* BadgeUIController::ShowBadgeNoticeMapUpdate() {
  BadgeNotice* notice = GetNotice();
  if (!notice) return nullptr;
  notice->InitMapUpdate();
  return notice->object();
}
SceneObject* BadgeUIController::ShowBadgeNoticeTutorial() {
  BadgeNotice* notice = GetNotice();
  if (!notice) return nullptr;
  notice->InitTutorial();
  return notice->object();
}
SceneObject* BadgeUIController::ShowBadgeNoticeMapAllUpdate(int num) {
  BadgeNotice* notice = GetNotice();
  if (notice) notice->InitMapUpdateAll(num);
  BadgeManager::Instance()->RewardByAllMapUnlock();
  return notice ? notice->object() : nullptr;
}

void BadgeUIController::ShowRewardUI(int rewardCount, bool showGuide) {
  if (!m_rewardUI) {
    m_rewardUI = MakeOnHud("Badge/BadgeRewardView");
    if (!m_rewardUI) return;
    if (Button* button = m_rewardUI->GetInChildren<Button>(true))
      button->click.Add(this, [this] {
        if (leadsToGuide && !IsTutorialComplete()) ShowBadgeNoticeTutorial();
      });
  }
  leadsToGuide = leadsToGuide || showGuide;
  m_rewardUI->SetActive(true);
  m_rewardUI->transform()->SetAsLastSibling();
  if (SceneObject* count = m_rewardUI->FindStartingWith("count"))
    count->Get<Text>()->SetText("x" + std::to_string(rewardCount));
}

void BadgeUIController::ShowItemDetailUI(const std::string& goodsId) {
  HideItemDetailUI();
  m_itemDetailUI = MakeOnHud("Badge/BadgeDetailUI");
  if (!m_itemDetailUI) return;
  m_itemDetailUI->SetActive(true);
  m_itemDetailUI->Get<BadgeDetailUI>()->RefreshView(goodsId);
}
void BadgeUIController::HideItemDetailUI() {
  World::Destroy(m_itemDetailUI.get());
  m_itemDetailUI = nullptr;
}

// ---- marks of new offers

TabItemView* BadgeUIController::ShopTab() {
  const auto screens = World::FindFirst<UIController>();
  if (!screens || !screens->shopUI) return nullptr;
  for (TabItemView* tab : screens->shopUI->GetAllInChildren<TabItemView>(true))
    if (tab->target == PageTarget::Badge) return tab;
  return nullptr;
}

bool BadgeUIController::SetNewTip(RewardType type, SceneObject* mark) {
  const std::vector<std::string> seen = Split(m_newDict[type], ',');
  const bool isNew =
      IsTutorialComplete() &&
      std::ranges::any_of(BadgeManager::Instance()->GetSpecialList(type),
                          [&](const BadgeSpecialOnlineData& special) {
                            return std::ranges::find(seen, special.goodsId) == seen.end();
                          });
  if (mark) mark->SetActive(isNew);
  return isNew;
}

void BadgeUIController::RefreshNewTip() {
  TabItemView* tab = ShopTab();
  const auto mark = [](SceneObject* place, const char* path) {
    return place ? place->Find(path).get() : nullptr;
  };
  SceneObject* pages = tab ? tab->panelContent.get() : nullptr;
  const bool animals = SetNewTip(RewardType::Animal, mark(pages, "Tab/AnimalBtn/newImage"));
  const bool hats = SetNewTip(RewardType::Hat, mark(pages, "Tab/HatBtn/newImage"));
  const bool decorations =
      SetNewTip(RewardType::Decoration, mark(pages, "Tab/DecorationBtn/newImage"));
  if (SceneObject* any = mark(tab ? tab->object() : nullptr, "newImage"))
    any->SetActive(animals || hats || decorations);
}

void BadgeUIController::ResetNewTip(RewardType type) {
  std::string seen;
  for (const BadgeSpecialOnlineData& special : BadgeManager::Instance()->GetSpecialList(type))
    seen += special.goodsId + ",";
  m_newDict[type] = seen;
  RefreshNewTip();
  std::string text;
  for (const auto& [kind, goods] : m_newDict) text += ToString(kind) + "," + goods + "|";
  newTips = text;
  Cloud::Provider().Storage.Save();
}

}  // namespace game
