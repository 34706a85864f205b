#pragma once
#include <string>

#include "engine/draw/Texture.h"
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace engine {
class Animator;
class Image;
class Text;
}  // namespace engine

namespace game {

// The ring over the animal that is ridden: how far it is tamed, and the length of a jump or a ride
// that a mission asks for.
class RadialIndicator : public Component {
  COMPONENT(RadialIndicator, Component)
 public:
  void SetTime(float fill);  // 0 to 1
  // No icon: the heart. No colour: "captureLight".
  void SetIconSprite(SpriteRef sprite, const std::string& colorName = "");
  void SetFillColor(const std::string& colorName = "");
  void SetJumpDistance(int dist);  // metres
  void SetRideLength(float seconds);
  Routine ShowFinalLength(int dist, bool success);  // for a moment

  Ref<Animator> anim;  // "capturing"; "warning", "resetWarning", "reset"
  Ref<Text> jumpDistText;

 protected:
  void OnStart() override;

 private:
  Routine FinalLength(int dist, bool success);
  void Write(const std::string& text, bool isTime);
  void PlaceText(Vec2 at, float scale);
  SpriteRef heartSprite;
  Ref<Image> icon, radiusWhite, radiusColor, clock;
  float colorOffset = 0;  // how far the coloured ring trails behind the white one
  Color successColour, failureColour;
};

}  // namespace game
