#pragma once
#include <string>
#include <vector>

#include "engine/core/Math.h"
#include "engine/core/Object.h"
#include "engine/core/Random.h"
#include "engine/scene/Routine.h"
#include "game/Game.h"

namespace engine {
class Camera;
class Renderer;
}  // namespace engine

namespace game {

// Small things that every room uses: one axis of a transform, ranges, times as text, button
// flashes.
class Helper2D {
 public:
  // ---- one axis; the others stay. Angles in degrees.
  static void SetPosX(Transform* transform, float value);
  static void SetPosY(Transform* transform, float value);
  static void SetPosZ(Transform* transform, float value);
  static void SetLocalPosX(Transform* transform, float value);
  static void SetLocalPosY(Transform* transform, float value);
  static void SetLocalPosZ(Transform* transform, float value);
  static void SetEulerX(Transform* transform, float angle);
  static void SetEulerY(Transform* transform, float angle);
  static void SetEulerZ(Transform* transform, float angle);
  static void SetLocalEulerX(Transform* transform, float angle);
  static void SetLocalEulerY(Transform* transform, float angle);
  static void SetLocalEulerZ(Transform* transform, float angle);
  static void SetLocalScaleX(Transform* transform, float value);
  static void SetLocalScaleY(Transform* transform, float value);
  static void SetLocalScaleZ(Transform* transform, float value);
  static Vec3 GetPositionYZero(Transform* transform);

  // ---- ranges and chance
  // v between a and b to the same place between x and y, and beyond; Map01 holds it within.
  static float Map(float v, float a, float b, float x, float y);
  static float Map01(float v, float a, float b, float x, float y);
  template <class C>
  static auto& GetRandomElement(C& list) {
    return Random::Pick(list);
  }
  static int RandomSign() { return Random::Range(0, 2) == 0 ? -1 : 1; }

  // ---- objects whose name begins with a text, depth first, the given one included
  static Transform* FindInChildren(Transform* transform, const std::string& name,
                                   bool includeInactive);
  static std::vector<Transform*> FindAllInChildren(Transform* transform,
                                                   const std::string& name);  // active ones

  static Bounds OrthographicBounds(const Camera* camera);
  template <class G>
  static void SetAlpha(const G& graphic, float a) {
    graphic->color.a = a;
  }

  // ---- times, with the units of the player's language. What has run out counts as 0.
  static int daysToSeconds(int d) { return d * 86400; }
  static int hoursToSeconds(int h) { return h * 3600; }
  static int minutesToSeconds(int m) { return m * 60; }
  static std::string WithUnit(int number, const char* unit);  // "3h "; `unit` names its text
  // How a day, two hours, three minutes and four seconds read; K:: are those of KaltoGameUtils.
  //   GetDHM                        "1d 2h 4m "   ends of seasons and of the store's offers
  //   K::GetDHM                     "1d 2h "      ends of sales and gifts; within a day "2h 4m "
  //   GetHMS                        "26h 3m 4s "  what a player waits for and looks at
  //   GetHM                         "26h 3m "     the next mission; at least a minute
  //   GetHMSTruncated               "26h3m4s"     on a button that waits; later "3m4s" and "4s"
  //   K::SecondToNomalTime          "26:03:04"    where a clock runs down
  //   K::SecondToMinutesAndSeconds  "1563:04"     the same for less than an hour
  //   K::GetLeftTimeStr             "1d"          beside a price or a boss; within a day "02:03:04"
  //   K::ConvertSecondsToHourStr    "26.05"       inside a sentence that says "hours"
  //   GetStopwatchFormat            "1563:04:00"  with hundredths of a second
  //   AdToIAP_Bar::secondToNomalTime as GetHMSTruncated, but without any nought
  static std::string GetDHM(int totalSeconds);
  static std::string GetHMS(int totalSeconds);
  static std::string GetHM(int totalSeconds);
  static std::string GetHMSTruncated(int seconds);
  static std::string GetStopwatchFormat(float totalSeconds);

  // ---- flashes of buttons that have a ButtonFlash
  static void Flash(Component* button);
  static void StopFlash(Component* button);
  static void FlashOnEnable(Component* button);  // once it is enabled, if it is not
  // Glows for a second.
  static Routine UpgradeFlash(Ref<Renderer> meshRenderer);
};

}  // namespace game
