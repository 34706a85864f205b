#pragma once
#include <vector>

#include "engine/ui/LayoutPart.h"
#include "engine/ui/UiBatches.h"

namespace engine {

class Canvas;
class CanvasGroup;
class Graphic;

// Where a ray meets the plane of a rectangle, in its own coordinates.
bool MeetPlane(const Transform& t, const Ray& ray, Vec2& local);

// What a root canvas knows of the elements below it.
//
// Each frame it walks the living tree once and compares it with what it saw last. Only a difference
// costs more: layout where sizes are concerned, shapes of elements that changed, then the batches.
class CanvasTree {
 public:
  explicit CanvasTree(Canvas& canvas) : canvas_(canvas) {}
  void Update(float pixelsPerUnit, int rank);
  void Collect(DrawList& list, Camera& camera);
  SceneObject* ElementAt(const Ray& ray, int* sortingOrder);
  Rect ClipOnScreen(int clip, Camera& camera) const;  // in pixels
  Rect bounds() const;                                // of all that is drawn
  void Rest();  // its canvas is switched off: lets the pictures go
  // Drops the shapes of what is switched off, and with them their pictures, and the meshes of its
  // models.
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
    size_t components = 0;
    uint32_t firstPart = 0, partCount = 0;
    uint32_t version = 0;
    int parent = -1;
    bool isMask = false;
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
    int layer = 0;
    bool touchable = true;
    int64_t order = 0;
  };

  bool SameTree(const Transform* t);
  void AddNodes(Transform* t, int parent);
  void AddParts(Node& node);
  void Compare();
  void CompareLook(Node& node);
  void CompareParts(Node& node);
  void CompareGraphic(Node& node);
  void RunLayoutNow();
  void Resolve();
  void ResolveNode(Node& node);
  bool IsInView(const Node& node, const Rect& bounds) const;
  static bool IsSeen(const Node& node);
  void RefreshShape(Node& node);
  static void DropShape(Graphic& graphic);
  void Assemble();
  void AddGraphic(size_t node);
  bool CoversView(const Node& node, const Rect& bounds) const;
  const UiShape& SeenOf(size_t node);
  bool FindHidden(size_t node, std::vector<Vec2>& hidden) const;

  static void Fade(Renderer& model, float alpha);  // as the group that it stands in
  void OrderModels(const Node& node, const Transform* t);
  static Look LookOf(const Node& node);
  int SortingOrderOf(const Node& node) const {
    return sortingOrders_[static_cast<size_t>(node.layer)];
  }

  Canvas& canvas_;
  std::vector<Node> nodes_;
  std::vector<UiPart*> parts_;
  std::vector<LayoutPart*> layout_;
  std::vector<int> sortingOrders_;  // of its layers: the canvas itself, and those lifted out of it
  std::vector<Rect> clips_;
  UiBatches batches_;
  size_t at_ = 0;
  uint32_t structure_ = 0, atlas_ = 0;
  float scale_ = 0;
  int rank_ = 0;
  bool changed_ = true, layoutChanged_ = true, coversView_ = false;
};

}  // namespace engine
