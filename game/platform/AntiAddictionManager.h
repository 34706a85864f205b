#pragma once
#include <functional>

#include "game/core/Singleton.h"

namespace game {

// What minors may play in the Chinese edition.
class AntiAddictionManager : public Singleton<AntiAddictionManager> {
  COMPONENT(AntiAddictionManager, Singleton<AntiAddictionManager>)
 public:
  static void Init();
  bool IsGuestDuration() const;  // a guest plays for a while before saying who it is
  bool IsChineseMainland();
  bool IsIndentifyUserFinish();
  void IndentifyUser(
      std::function<void()> callback);      // asks who plays; calls back once that is known
  void PopupAntiAddictionUI(bool isForce);  // a notice, if one is due
};

}  // namespace game
