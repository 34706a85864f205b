#include "game/screens/UIDownloadPrompt.h"

#include "engine/ui/Text.h"
#include "game/screens/UIController.h"

namespace game {

FIELDS(UIDownloadPrompt, downloadSizeText)
HANDLERS(UIDownloadPrompt, OnContinue, OnCancel)

void UIDownloadPrompt::Display(const std::string& desc) {
  decision = DecisionState::undecided;
  SetDesc(desc);
}

void UIDownloadPrompt::SetDesc(const std::string& desc) {
  if (downloadSizeText) downloadSizeText->SetText(desc);
}

void UIDownloadPrompt::OnContinue() {
  decision = DecisionState::yes;
  UIController::Instance()->HideDownloadPrompt();
}

void UIDownloadPrompt::OnCancel() {
  decision = DecisionState::no;
  UIController::Instance()->HideDownloadPrompt();
}

}  // namespace game
