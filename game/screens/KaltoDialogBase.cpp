#include "game/screens/KaltoDialogBase.h"

#include "engine/core/Localisation.h"
#include "engine/scene/RectTransform.h"
#include "engine/scene/World.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"
#include "game/core/GamePrefabsLoader.h"
#include "game/screens/Windows.h"

namespace game {

FIELDS(KaltoDialogBase, layoutTrans, msgTxt, btnTxt)
HANDLERS(KaltoDialogBase, OnDoneClick, Back)

void KaltoDialogBase::ShowMessageDialog(const std::string& message, const std::string& confirm,
                                        Callback callback) {
  SceneObject* made =
      GamePrefabsLoader::LoadUiPrefabs("Dialog/KaltoDialogBaseUI", Windows::Prompts(), false);
  if (made) made->Get<KaltoDialogBase>()->ShowDialog(message, confirm, std::move(callback));
}

void KaltoDialogBase::ShowDialog(const std::string& message, const std::string& confirm,
                                 Callback callback) {
  msgTxt->SetText(message);
  btnTxt->SetText(confirm.empty() ? Localisation::Term("Done") : confirm);
  resultCallback = std::move(callback);
  if (layoutTrans) Layout::RebuildNow(layoutTrans.get());
}

void KaltoDialogBase::OnDoneClick() {
  const Callback call = resultCallback;
  RemoveUI();
  if (call) call();
}
void KaltoDialogBase::RemoveUI() { World::Destroy(object()); }

}  // namespace game
