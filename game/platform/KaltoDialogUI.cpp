#include "game/platform/KaltoDialogUI.h"

#include "engine/scene/World.h"
#include "engine/ui/Text.h"
#include "game/core/GamePrefabsLoader.h"
#include "game/screens/Windows.h"

namespace game {

FIELDS(KaltoDialogUI, titleTxt, DescTxt, oneConfirmTxt, twoConfirmTxt, cancelTxt, oneBtnObj,
       twoBtnObj)
HANDLERS(KaltoDialogUI, OnConfirmClick, OnCancelClick)

static Ref<KaltoDialogUI> gKaltoDialogUI;  // the one on the screen

void KaltoDialogUI::ShowMessageDialog(const std::string& title, const std::string& message,
                                      const std::string& confirm, const std::string& cancel,
                                      OnResult onResult, bool isDialogAlwaysExit) {
  if (!gKaltoDialogUI) {
    const SceneObject* made =
        GamePrefabsLoader::LoadUiPrefabs("China/KaltoDialogUI", Windows::Prompts());
    if (made) gKaltoDialogUI = made->Get<KaltoDialogUI>();
  }
  if (!gKaltoDialogUI) return;
  gKaltoDialogUI->SetResultCallback(std::move(onResult));
  gKaltoDialogUI->Fill(title, message, confirm, cancel);
  gKaltoDialogUI->IsDialogAlwaysExit = isDialogAlwaysExit;
}

void KaltoDialogUI::Fill(const std::string& title, const std::string& message,
                         const std::string& confirm, const std::string& cancel) {
  titleTxt->SetText(title.empty() ? "温馨提示" : title);
  if (!message.empty()) DescTxt->SetText(message);
  for (const auto& label : {oneConfirmTxt, twoConfirmTxt})
    label->SetText(confirm.empty() ? "确定" : confirm);
  cancelTxt->SetText(cancel.empty() ? "取消" : cancel);
  twoBtnObj->SetActive(!cancel.empty());
  oneBtnObj->SetActive(cancel.empty());
}

bool KaltoDialogUI::OnBack(bool isMustHide) {
  if (!gKaltoDialogUI) return false;
  gKaltoDialogUI->Back(isMustHide);
  return true;
}

void KaltoDialogUI::Back(bool isRemove) {
  if (isRemove) IsDialogAlwaysExit = false;
  RemoveUI();
}

void KaltoDialogUI::Execulte(int code) {
  const OnResult call = onResult;
  RemoveUI();
  if (call) call(code);
}

void KaltoDialogUI::RemoveUI() {
  if (!IsDialogAlwaysExit) World::Destroy(object());
}

}  // namespace game
