#pragma once
#include <string>

#include "game/platform/KaltoNxoConstants.h"

namespace game {

// What a player shares. A caller writes title, text, pictures and address anew.
struct KaltoNxoShareInfo {
  int snsType = KaltoSNSTypeAll;
  std::string title = "Herdlift";
  std::string desc = "Hello word!";
  std::string image = "share_test_image.png";
  std::string url = "https://www.example.com/herdlift";
  std::string qrLogo = "qrLogo.png";
  std::string qrText = "长按识别二维码 \n 求挑战！求带走！";
  float qrTextX = 0, qrImageX = 0;
  std::string gameLogo = "sharelogo.png";
  float gameLogoX = 0;
  bool composite = true;  // picture, logo and code become one image

  std::string toJson() const;
};

}  // namespace game
