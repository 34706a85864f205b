#include "phone/Dialogs.h"

#include <deque>

#include "engine/app/App.h"
#include "engine/core/Clock.h"
#include "phone/AdView.h"
#include "phone/DialogView.h"
#include "phone/Phone.h"

namespace phone {
namespace {

struct Waiting {
  Dialog dialog;
  int number;
};
std::deque<Waiting> waiting;
int shown = 0;  // so far
std::optional<std::optional<int>> chosenButton;

void OpenNext() {
  if (waiting.empty()) return;
  const auto button = Dialogs::automatic(waiting.front().dialog.isForTouches);
  if (!button) {
    DialogView::Open(waiting.front().dialog);
    return;
  }
  Phone::Later(0, [number = waiting.front().number, button = *button] {
    if (!waiting.empty() && waiting.front().number == number) Dialogs::Answer(button);
  });
}

}  // namespace

void Dialogs::Show(Dialog dialog) {
  waiting.push_back({std::move(dialog), ++shown});
  if (waiting.size() == 1) OpenNext();
}

const Dialog* Dialogs::open() { return waiting.empty() ? nullptr : &waiting.front().dialog; }

void Dialogs::Answer(int button) {
  if (waiting.empty()) return;
  const Dialog dialog = std::move(waiting.front().dialog);
  waiting.pop_front();
  DialogView::Leave();
  OpenNext();
  const int last = static_cast<int>(dialog.buttons.size()) - 1;
  if (dialog.answered) dialog.answered(std::min(button, last));
}

bool Dialogs::Back() {
  if (!DialogView::IsOpen()) return AdView::Back();
  if (const int button = waiting.front().dialog.back; button != -1) Answer(button);
  return true;
}

void Dialogs::SetAutomatic(std::optional<int> button) { chosenButton = button; }

// A clock that is stepped means that nobody looks, save while touches are recorded or played.
std::optional<int> Dialogs::automatic(bool isForTouches) {
  if (chosenButton) return *chosenButton;
  const bool touched = isForTouches && (!engine::App::Option("touch").empty() ||
                                        !engine::App::Option("record").empty());
  return engine::Clock::stepped() && !touched ? std::optional<int>(0) : std::nullopt;
}

void Dialogs::Reset() {
  waiting.clear();
  chosenButton.reset();
  DialogView::Close();
}

}  // namespace phone
