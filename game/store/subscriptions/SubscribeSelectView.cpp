/*
 * Keeps track of the selected page and switches everything that belongs to it. SelectIndex, the
 * arrows and the two direct buttons all end in Trigger, which shows the page, starts its action
 * and tells the delegate last.
 */
#include "game/store/subscriptions/SubscribeSelectView.h"

#include "engine/scene/World.h"
#include "game/core/GamePrefabsLoader.h"
#include "game/screens/Shown.h"
#include "game/store/SubscribeManager.h"
#include "game/store/subscriptions/SubscribeActionCallBack.h"
#include "game/store/subscriptions/SubsribeRewardUI.h"

namespace game {

FIELDS(SubscribeSelectView, uiActionTrans, buttonsObject, selectImage, subsribeRewardUIs)
HANDLERS(SubscribeSelectView, OnLeftClick, OnRightClick, OnLionClick, OnLambClick)

static int PageCount() {
  return static_cast<int>(SubscribeManager::Instance()->subcribeList().size());
}

void SubscribeSelectView::SelectIndex(int index) {
  const bool canTurn = SubscribeFunctionSwitch::IsOpenSwitchSubscribeUI() && PageCount() > 1;
  Show(buttonsObject, canTurn);
  if (!canTurn || index < 0 || index >= PageCount()) index = 0;
  // The index starts at -1, so the first call always goes on to Trigger. Later the same page is
  // left alone and its action doesn't start again.
  if (index != currentSelectIndex) Trigger(index);
}
void SubscribeSelectView::Turn(int step) {
  // Adding the page count keeps the sum from going negative: from page 0 of 3, a step left gives
  // (0 - 1 + 3) % 3 = 2.
  if (PageCount() > 0) Trigger((currentSelectIndex + step + PageCount()) % PageCount());
}

void SubscribeSelectView::Trigger(int index) {
  // The direct buttons ask for pages 0 and 1 even if the list is shorter.
  if (index >= PageCount()) return;
  currentSelectIndex = index;
  const SubscribeModel& model = SubscribeManager::Instance()->subcribeList()[index];
  // Pages are matched by their own selectIndex, not by their place in this list.
  for (const auto& page : subsribeRewardUIs) {
    page->object()->SetActive(page->selectIndex == index);
    if (page->selectIndex == index) page->Refresh(model);
  }
  RefreshUiAction(model);
  if (selectDelegate) selectDelegate(model);
}

void SubscribeSelectView::RefreshUiAction(const SubscribeModel& model) {
  // The former action goes first, so that two never play together, even if the new model has none.
  if (uiAction) World::Destroy(uiAction.get());
  uiAction = nullptr;
  if (model.uiAction.empty()) return;
  uiAction =
      GamePrefabsLoader::LoadUiPrefabs("Subscribe/UiAction/" + model.uiAction, uiActionTrans.get());
  if (!uiAction) return;
  // The callback holds its own reference to the image and doesn't need this view.
  if (const auto action = uiAction->Get<SubscribeActionCallBack>())
    action->SetActionCallBack([image = selectImage] { Show(image, true); });
}

}  // namespace game
