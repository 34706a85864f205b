#pragma once
#include <vector>

#include "engine/core/Curve.h"
#include "engine/draw/Renderer.h"

namespace engine {

// What a particle is: pictures and flat shapes face the camera, the others are little solid things.
NAMED_ENUM(ParticleShape, Picture, Disc, Soft, Square, Star, Streak, Box, Shard)
NAMED_ENUM(EmitterShape, Point, Cone, Sphere, Dome, Circle, Box)

// Makes and moves many small things, drawn in one go.
class ParticleSystem : public Renderer {
  COMPONENT(ParticleSystem, Renderer)
 public:
  struct Burst {
    float time = 0;
    int count = 10;
  };

  // ---- when they come
  bool playOnStart = true, looping = true, prewarm = false;
  float duration = 5, startDelay = 0;  // seconds
  float rate = 10;                     // a second
  std::vector<Burst> bursts;           // in each round of the duration
  int most = 200;                      // at a time
  float playbackSpeed = 1;
  bool unscaledTime = false;  // goes on while the game pauses

  // ---- how they begin; two numbers are the least and the most
  Vec2 lifetime{1, 1}, speed{2, 2}, size{0.2f, 0.2f};
  Vec2 angle{0, 0}, spin{0, 0};  // degrees, and degrees a second
  Gradient color;                // any of these colours
  EmitterShape emitter = EmitterShape::Cone;
  float coneAngle = 25;  // from the emitter's z
  float radius = 0.2f;
  Vec3 boxSize{1};

  // ---- how they go on
  Gradient colorOverLife;  // times the one they began with
  Curve sizeOverLife;
  float gravity = 0;       // metres a second, each second, downwards
  float drag = 0;          // the part of its speed that a particle loses in a second
  float stretch = 0;       // a Streak's length for each metre a second of speed
  bool worldSpace = true;  // those on their way stay behind when the emitter moves

  // ---- how they look
  ParticleShape shape = ParticleShape::Disc;
  SpriteRef sprite;  // of a Picture
  bool additive = false;
  float clearOfLens = 0;  // metres from the camera within which they shrink to nothing
  float ahead = 0;        // its radii nearer to the camera: the ground cuts no puff that lies on it

  void Play() { Play(true); }
  void Stop() { Stop(true); }
  void Pause() { Pause(true); }
  void Clear() { Clear(true); }
  void Play(bool childrenToo);                         // goes on after a pause
  void Stop(bool childrenToo, bool andClear = false);  // those on their way end by themselves
  void Pause(bool childrenToo);
  void Clear(bool childrenToo);
  void Emit(int count);
  void EmitAt(Vec3 position, int count);  // in the world
  // Moves all on by hand, as when the game stands still; it need not play.
  void Advance(float seconds, bool childrenToo = true);
  bool isPlaying() const { return playing_; }
  bool isEmitting() const { return playing_ && !stopping_; }
  bool isAlive() const { return playing_ || !particles_.empty(); }
  int count() const { return static_cast<int>(particles_.size()); }
  void SetRate(float perSecond) { rate = perSecond; }

  void Collect(DrawList& list, Camera& camera) override;
  Bounds worldBounds() const override;

 protected:
  void OnEnable() override;
  void OnDisable() override;
  void OnLateUpdate() override;

 private:
  struct Particle {
    Vec3 position, velocity, axis;
    float age, life, size, angle, spin;
    Color color;
  };
  template <class F>
  void ForAll(bool childrenToo, F call);
  void Make(int count, const Vec3* at);
  void ChooseStart(Vec3& position, Vec3& direction) const;
  void Step(float dt);
  void EmitDue(float dt);
  Vec3 ToWorld(Vec3 p) const;
  class Lens;
  void AddShape(const Particle& p, const Lens& lens, float scale);
  void AddSolid(const Particle& p, Vec3 at, float half, uint32_t color);
  void AddFlat(Vec3 at, Vec3 x, Vec3 y, uint32_t color, const Vec2* outline, uint32_t n,
               uint32_t step);

  std::vector<Particle> particles_;
  bool playing_ = false, stopping_ = false, paused_ = false;
  float time_ = 0, owed_ = 0;
  Mesh mesh_;
  MaterialRef own_;
};
RECORD(ParticleSystem::Burst, time, count)

}  // namespace engine
