#pragma once
#include <functional>
#include <string>

#include "game/core/Singleton.h"

namespace game {

// Shares a picture and a text through the phone.
class ShareManager : public KaltoSingleton<ShareManager> {
  COMPONENT(ShareManager, KaltoSingleton<ShareManager>)
 public:
  void Share(const std::string& title, const std::string& des,
             std::function<void(bool)> shareDelegate);
  void ShareCallback(bool result, int shareType);  // the phone's answer
  static std::string GetAppName();                 // in the player's language

  std::string mShareImgFile;                                    // full path of the picture
  static constexpr const char* mHighScoreImg = "gameover.jpg";  // among the selfies
};

}  // namespace game
