#pragma once
#include <functional>
#include <string>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace engine {
class Text;
}

namespace game {

// A question with one or two buttons, in the Chinese editions. There is one at a time: shown again,
// it asks the new question instead.
class KaltoDialogUI : public Component {
  COMPONENT(KaltoDialogUI, Component)
 public:
  using OnResult = std::function<void(int code)>;  // 1: confirmed, 0: the other button
  // Empty texts: the usual title and button, the message that stands there already, no second
  // button. One that always exists stays after a button was pressed.
  static void ShowMessageDialog(const std::string& title, const std::string& message,
                                const std::string& confirm, const std::string& cancel,
                                OnResult onResult, bool isDialogAlwaysExit = false);
  static void ShowMessageDialog(const std::string& message) {
    ShowMessageDialog("", message, "", "", nullptr);
  }
  static void ShowMessageDialog(const std::string& message, const std::string& confirm,
                                OnResult onResult) {
    ShowMessageDialog("", message, confirm, "", std::move(onResult));
  }
  static void ShowMessageDialog(const std::string& message, const std::string& confirm,
                                const std::string& cancel, OnResult onResult) {
    ShowMessageDialog("", message, confirm, cancel, std::move(onResult));
  }
  static void ShowMessageDialog1(const std::string& title, const std::string& message,
                                 const std::string& confirm, OnResult onResult = nullptr) {
    ShowMessageDialog(title, message, confirm, "", std::move(onResult));
  }
  static void ShowAlwaysExistMessage(const std::string& message, const std::string& confirm,
                                     OnResult onResult) {
    ShowMessageDialog("", message, confirm, "", std::move(onResult), true);
  }
  static void ShowAlwaysExistMessage(const std::string& message, OnResult onResult) {
    ShowAlwaysExistMessage(message, "", std::move(onResult));
  }
  // True: one was open. It closes, unless it always exists and need not.
  static bool OnBack(bool isMustHide);

  void SetResultCallback(OnResult resultCallback) { onResult = std::move(resultCallback); }
  void Back(bool isRemove);
  void OnConfirmClick() { Execulte(1); }
  void OnCancelClick() { Execulte(0); }

 private:
  void Fill(const std::string& title, const std::string& message, const std::string& confirm,
            const std::string& cancel);
  void Execulte(int code);
  void RemoveUI();

  Needed<Text> titleTxt, DescTxt, oneConfirmTxt, twoConfirmTxt, cancelTxt;
  Needed<SceneObject> oneBtnObj, twoBtnObj;
  OnResult onResult;
  bool IsDialogAlwaysExit = false;
};

}  // namespace game
