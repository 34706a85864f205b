#pragma once
#include <memory>
#include <string>

#include "engine/animation/Animator.h"
#include "engine/draw/Texture.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace engine {
struct SceneLoad;
}

namespace game {

// The first thing that is seen: starts the services that all else needs, shows the studio's logo
// and loads the game's scene behind a bar.
class Splash : public Component {
  COMPONENT(Splash, Component)
 public:
  // The cloud begins the load, once its copy of the save is merged.
  void SetAsyncLoad(std::shared_ptr<SceneLoad> load);
  bool HasLoadOp() const { return hasLoadOp; }
  static bool WasShown() { return wasShown; }  // in this run of the program
  static void Restart() { wasShown = false; }  // as a new start of the program
  void SetLoadingPercentage(int progress);

  // ---- for the logo's animation
  void playAudioLaser() { Play("LogoLaser"); }
  void playAudioBell() { Play("LogoBell"); }
  void playAudioWhoosh() { Play("LogoWhoosh"); }

 protected:
  void OnCreate() override;
  void OnStart() override;
  void OnFocus(bool focused) override { isWatched = focused; }

 private:
  void Play(const char* event) const;
  static SpriteRef LoadLogo(const std::string& path);
  Image* GetLogoImage(const std::string& name) const;  // null if missing
  void SetJapanLogoImage();
  void RefreshVersionInfo();
  void SetVersionInfo(const char* child, const std::string& text);
  void ChooseLogo();
  Routine SplashEnumerator();  // the Chinese editions' beginning
  Routine wait(float time);
  Routine WaitForLogo();
  Routine LoadOnAndroid();
  Routine LoadElsewhere();

  static inline bool wasShown = false;
  bool hasLoadOp = false;
  std::shared_ptr<SceneLoad> loadOp;
  Ref<Animator> anim;
  Ref<Slider> loadingBar;
  Ref<Text> loadingText, versionText;
  bool audioActive = true;
  bool isWatched = true;  // and no question of the phone's lies before it
  Ref<Image> vg_logo;
};

}  // namespace game
