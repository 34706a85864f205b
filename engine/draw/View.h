#pragma once
#include <functional>
#include <glm/matrix.hpp>
#include <vector>

#include "engine/draw/Backdrop.h"
#include "engine/draw/Pen.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/SunView.h"

namespace engine {

class Camera;
class Light;

// One camera's picture. DrawPass.cpp names its steps; each file holds what one of them needs.
class View {
 public:
  // `evenly`: in an even light, whatever the scene looks like.
  View(Camera& camera, const std::vector<Renderer*>& all, bool evenly = false);
  void Draw();
  // While a canvas hides all: makes the meshes that the first picture will need, a few a frame, so
  // that what covers it fades without a stutter. False when some are left.
  bool DrawAhead();
  void MakeRoom();     // for the backdrop
  static void Tidy();  // after all cameras

 private:
  struct Frustum {
    Vec4 planes[6];
    explicit Frustum(const Mat4& m);
    bool Sees(const Bounds& b) const;
  };
  struct Origin {  // of each item
    Bounds bounds;
    bool seen = false;   // else only its shadow can be seen
    bool casts = false;  // a shadow
    int clearRows = 0;   // of the screen, from below, in which no fog lies before it
  };
  struct Entry {
    uint64_t key;
    uint32_t item;
    friend bool operator<(const Entry& a, const Entry& b) {
      return a.key != b.key ? a.key < b.key : a.item < b.item;
    }
  };

  // ---- Gather.cpp: what the camera sees, and whose shadow
  void FindTarget();
  void SetUpShadow();
  bool Gather(const std::function<bool()>& goOn = nullptr);
  Origin OriginOf(const DrawItem& item, const Bounds& whole, bool seen) const;
  Rect OnScreen(const Bounds& b) const;
  bool IsCutOff(const Bounds& b, const Rect& clip) const;
  bool ShadeIsSeen(Bounds b) const;
  void FitShadows();
  bool ShadesGround(const Bounds& b) const;
  float FlatReach() const { return shadowReach_ * 1.3f; }  // they fade away over the last 10 m

  // ---- Looks.cpp: how each thing is drawn, and what may be spared
  static bool LiesFlat(const Bounds& b) { return b.extents != Vec3(0) && b.extents.y < 0.05f; }
  void FindLooks();
  Look LookOf(const DrawItem& item) const;
  static void FillCopy(Copy& c, const DrawItem& item);
  static bool IsSolid(const DrawItem& item, const Look& look);
  Vec2 DepthsOf(const Bounds& b) const;  // its near and its far end, in metres ahead
  Vec2 FogDepths(const Bounds& b) const;
  float HeightOf(const Bounds& b) const;
  void SparePixels(Look& look, const DrawItem& item, const Bounds& b) const;
  void DropFog(Look& look, const Bounds& b) const;
  float FogDelay() const;  // metres
  int ClearRows(const Look& look, const Bounds& b) const;
  bool IsLostInFog(const Bounds& b) const;
  void FillFrame();
  void LightEvenly();

  // ---- DrawPass.cpp: sorts, uploads, draws
  void Sort();
  void FillCopies();
  void DrawSolid(size_t from, size_t to, size_t fromShade, size_t toShade);
  void DrawFlatShadows(size_t from, size_t to);
  void DrawShadows();
  void Aim() const;
  void Clear() const;
  Mesh* MeshOf(const DrawItem& item) const;
  Look LookFor(uint32_t item) const;
  void DrawRuns(const std::vector<Entry>& entries, size_t from, size_t to, size_t offset);
  void ShowRows(int from, int to) const;
  void DrawOne(const DrawItem& item, const Mesh::Part& part, const Look& look, size_t first,
               size_t n);
  void DrawSky();
  void DrawCanvas(size_t offset);
  void SetClip(const Rect& clip) const;

  // ---- Resting.cpp: what stands still before a resting camera
  bool MayRest() const;
  bool FindStill();
  static size_t PutStillFirst(std::vector<Entry>& entries, size_t first, size_t copy);

  Camera& camera_;
  const std::vector<Renderer*>& all_;
  bool evenly_;
  bool fogOn_;
  Mat4 view_, projection_;
  Frustum frustum_;
  Light* sun_;
  Vec3 sunDirection_{0, -1, 0};
  SunView sunView_;
  float shadowReach_ = 0;
  bool shadowsOn_ = false, shadowPass_ = false;
  bool flat_ = false;  // shadows are laid on the ground
  unsigned framebuffer_ = 0;
  size_t shades_ = 0;  // where their copies begin
  size_t ready_ = 0;   // of the items
  int x_ = 0, y_ = 0, width_ = 0, height_ = 0;
  Shaders::Frame frame_;

  // Scratch that keeps its room from frame to frame.
  static inline DrawList list_;
  static inline std::vector<Look> looks_;
  static inline std::vector<Origin> origins_;
  static inline std::vector<Entry> solid_, clear_, canvas_, casting_;
  static inline CopyBuffer drawn_;
  static inline std::vector<uint64_t> marks_;  // of the solid ones, then of those that cast shadows
  static inline std::vector<char> still_;      // which of them
  static inline Backdrop backdrop_;
};

}  // namespace engine
