#pragma once
#include <vector>

#include "engine/draw/Renderer.h"
#include "engine/ui/LayoutPart.h"
#include "engine/ui/UiShape.h"

namespace engine {

class Canvas;
class CanvasGroup;
class Graphic;
class RectMask;

// Where a ray meets the plane of a rectangle, in its own coordinates.
bool MeetPlane(const Transform& t, const Ray& ray, Vec2& local);

// What a root canvas knows of the elements below it.
//
// Each frame it walks the living tree once and compares it with what it saw last. Only a difference
// costs more: layout where sizes are concerned, shapes of elements that changed, then the batches.
// A batch holds elements of one texture, material and clip; an element joins an earlier batch as
// long as it overlaps nothing drawn in between.
class CanvasTree {
 public:
  explicit CanvasTree(Canvas& canvas) : canvas_(canvas) {}
  void Update(float pixelsPerUnit, int rank);
  void Collect(DrawList& list, Camera& camera);
  SceneObject* ElementAt(const Ray& ray, int* sortingOrder);
  Rect ClipOnScreen(int clip, Camera& camera) const;  // in pixels
  Rect bounds() const;                                // of all that is drawn
  void Rest();  // its canvas is switched off: lets the pictures go
  // The shapes of what is switched off, and with them their pictures, and the meshes of its models.
  static void DropUnseen();
  bool coversView() const { return coversView_; }  // an element hides all behind the canvas

 private:
  struct Look {  // of a transform
    Vec2 anchorMin{0}, anchorMax{0}, pivot{0}, size{0};
    Vec3 at{0};
    Quat rotation{1, 0, 0, 0};
    Vec3 scale{1};
  };
  struct Node {
    Transform* transform = nullptr;
    RectTransform* rect = nullptr;
    Graphic* graphic = nullptr;
    Canvas* canvas = nullptr;
    CanvasGroup* group = nullptr;
    RectMask* mask = nullptr;
    size_t components = 0;
    uint32_t firstPart = 0, partCount = 0;
    uint32_t version = 0;
    int parent = -1;
    bool laidOut = false;  // its contents matter to a layout
    bool models = false;   // has 3D renderers, or stands for a whole tree of them
    bool wholeTree = false;
    Look look;
    uint64_t state = 0, graphicState = 0;
    Color color;
    // As last resolved.
    Mat4 place{1};  // in the canvas
    Rect area;
    float alpha = 1;
    int clip = -1;
    int unit = 0;
    bool touchable = true, drawn = true;
    int64_t order = 0;
  };
  struct Unit {
    int sortingOrder = 0;
  };
  struct Batch {
    TextureRef texture;
    int page = 0;
    MaterialRef custom;
    int clip = -1;
    Rect bounds;
    int first = -1, last = -1;
    int64_t order = 0;
    bool coversAll = false;
  };
  struct Element {
    int node;
    uint32_t run;
    int next;
  };

  bool SameTree(const Transform* t);
  void AddNodes(Transform* t, int parent);
  void AddParts(Node& node);
  void Compare();
  void RunLayoutNow();
  void Resolve();
  void ResolveNode(Node& node);
  bool IsInView(const Node& node, const Rect& bounds) const;
  void RefreshShape(Node& node, bool seen);  // one that isn't seen is only dropped when it changed
  static void DropShape(Graphic& graphic);
  void Assemble();
  void AddGraphic(int node);
  bool CoversView(const Node& node, const Rect& bounds) const;
  int FindBatch(const UiShape::Run& run, const MaterialRef& custom, int clip, const Rect& bounds);
  const UiShape& SeenOf(size_t node);
  void FillElement(const Element& element, const UiShape& shape);
  void FillMesh();
  Batch& AddBatch();

  static void Fade(Renderer& model, float alpha);  // as the group that it stands in
  void OrderModels(const Node& node, const Transform* t);
  static Look LookOf(const Node& node);

  Canvas& canvas_;
  std::vector<Node> nodes_;
  std::vector<UiPart*> parts_;
  std::vector<LayoutPart*> layout_;
  std::vector<Unit> units_;
  std::vector<Rect> clips_;
  std::vector<Batch> batches_;
  size_t batchCount_ = 0;
  std::vector<Element> elements_;
  std::vector<MaterialRef> materials_;
  Mesh mesh_;
  size_t at_ = 0;
  size_t unitStart_ = 0;  // first batch that may be joined
  int64_t nextOrder_ = 0;
  uint32_t structure_ = 0, atlas_ = 0;
  float scale_ = 0;
  int rank_ = 0;
  bool changed_ = true, layoutChanged_ = true, coversView_ = false;
};

}  // namespace engine
