#pragma once
#include <functional>

#include "engine/scene/Component.h"

namespace engine {
class Button;
class RectTransform;
class Text;
}  // namespace engine

namespace phone {

// An advertisement on the screen, drawn by a camera of its own: a short film that fills it, or a
// card that lies among the game's own things.
class AdView : public engine::Component {
  COMPONENT(AdView, engine::Component)
 public:
  // The cross ends it; tells whether all of it had been seen.
  using Left = std::function<void(bool seen)>;
  static void PlayFilm(bool rewards, Left left) {
    PlayFilm("phone/Advertisement", rewards, std::move(left));
  }
  static void PlayFilm(const char* name, bool rewards, Left left);
  static bool IsPlaying();
  // Pixels from the upper left.
  static void ShowCard(engine::Rect place, Left left);
  static void RemoveCard();

 protected:
  void OnUpdate() override;

 private:
  static AdView* Open(const char* name, Left left);
  void Leave();

  float seconds = 0;                  // that the film lasts
  engine::Ref<engine::Text> counter;  // only where a reward waits at the end
  engine::Ref<engine::Button> close;  // a card stays until the game takes it away
  engine::Ref<engine::RectTransform> card;
  Left left_;
  float seen_ = 0;
  int shown_ = -1;
};

}  // namespace phone
