#pragma once
#include <functional>
#include <optional>
#include <string>
#include <utility>
#include <vector>

namespace phone {

// A question that the phone itself asks, above the game.
struct Dialog {
  std::string title, text;
  std::vector<std::string> buttons;  // the one that agrees first
  std::function<void(int button)> answered;
  std::string picture;       // a file's full path; empty: none
  bool isForTouches = true;  // recorded and played ones have to answer it too
  int back = 1;              // what the back key answers; -1: nothing, the question stays
  std::vector<std::pair<std::string, std::string>> links;  // pages to read: name and address
};

// The dialogs wait in a queue; the first is on the screen. Where nobody can tap, as in tests and
// runs without a window, the first button answers in a later frame.
class Dialogs {
 public:
  static void Show(Dialog dialog);
  static const Dialog* open();  // null when the phone asks nothing
  static void Answer(int button);
  // The back key is not the game's while the phone covers it: true.
  static bool Back();

  // What answers by itself from now on, or nothing: then dialogs wait for a tap or Answer().
  static void SetAutomatic(std::optional<int> button);
  static std::optional<int> automatic(bool isForTouches = true);
  static void Reset();
};

}  // namespace phone
