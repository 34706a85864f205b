#pragma once
#include <functional>
#include <string>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace engine {
class Text;
}

namespace game {

// A message with one button to confirm it.
class KaltoDialogBase : public Component {
  COMPONENT(KaltoDialogBase, Component)
 public:
  using Callback = std::function<void()>;
  // Makes one over the HUD. Without a text the button keeps its own.
  static void ShowMessageDialog(const std::string& message, const std::string& confirm,
                                Callback callback);
  virtual void ShowDialog(const std::string& message, const std::string& confirm,
                          Callback callback);
  void OnDoneClick();
  void Back() { RemoveUI(); }  // without an answer
  void RemoveUI();

 private:
  Ref<RectTransform> layoutTrans;  // laid out anew for the texts
  Needed<Text> msgTxt, btnTxt;
  Callback resultCallback;
};

}  // namespace game
