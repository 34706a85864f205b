#pragma once
#include <vector>

#include "engine/core/Clock.h"
#include "engine/draw/Material.h"
#include "engine/draw/Mesh.h"
#include "engine/scene/Component.h"

namespace engine {

// One thing to draw, valid for the frame in which it is handed over.
struct DrawItem {
  // Orders from here on: canvases that stand before a camera, not in the world.
  static constexpr int64_t kBeforeCamera = int64_t{1} << 57;
  Mesh* mesh = nullptr;
  Mesh* shade = nullptr;  // a simpler one that casts its shadow; null: itself
  int part = 0;
  const Material* material = nullptr;
  const ShaderValues* values = nullptr;  // over those of the material; may be null
  Mat4 place{1};
  const Mat4* joints = nullptr;  // world places of the joints; null for rigid meshes
  int jointCount = 0;
  int64_t order = 0;       // canvas things: drawn by this order; 0 for the 3D scene
  Rect clip{};             // in screen pixels; an empty one does not clip
  bool coversAll = false;  // on a canvas: nothing drawn before it is seen
  bool castsShadow = false;
  bool onlyShadow = false;  // it isn't seen itself
  bool receivesShadow = false;
};

class DrawList {
 public:
  void Add(const DrawItem& item) { items.push_back(item); }
  std::vector<DrawItem> items;
  float missed = 0;  // metres by which what is merged may be off
};

// Set each frame by the canvas that a model stands on: it is drawn among the canvas's elements.
struct CanvasSlot {
  int64_t frame = -2;
  int64_t order = 0;
  Rect clip{};
};

// Base of all that can be seen.
class Renderer : public Component {
  COMPONENT(Renderer, Component)
 public:
  virtual void Collect(DrawList&, Camera&) {}  // called for cameras that see the object's layer
  virtual Bounds worldBounds() const { return {}; }  // empty extents: never culled
  // Whether it stands still and looks the same from everywhere.
  virtual bool canMerge() const { return false; }
  virtual void OnMerged() {}  // another one shows it until this one is switched on again
  const std::vector<MaterialRef>& sharedMaterials() const { return materials; }
  void SetSharedMaterials(std::vector<MaterialRef> list) { materials = std::move(list); }
  Material& OwnMaterial(int i = 0);  // a copy that only this renderer uses, made at the first call
  ShaderValues& values() { return values_; }  // this renderer's own values over the material's
  CanvasSlot canvasSlot;
  bool StandsOnCanvas() const { return canvasSlot.frame + 1 >= Clock::frame(); }
  // Collect, then the items take their place on the canvas if the renderer stands on one.
  void CollectInPlace(DrawList& list, Camera& camera) {
    const size_t first = list.items.size();
    Collect(list, camera);
    if (!StandsOnCanvas()) return;
    for (size_t i = first; i < list.items.size(); ++i) {
      list.items[i].order = canvasSlot.order;
      list.items[i].clip = canvasSlot.clip;
    }
  }

 protected:
  void OnEnable() override;
  void OnDisable() override;
  std::vector<MaterialRef> materials;
  ShaderValues values_;
  std::vector<bool> owned_;
};

}  // namespace engine
