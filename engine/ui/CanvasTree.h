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
class SoftLevels;

// Where a ray meets the plane of a rectangle, in its own coordinates.
bool MeetPlane(const Transform& t, const Ray& ray, Vec2& local);

// What a root canvas knows of the elements below it.
//
// Each frame it walks the living tree once and compares it with what it saw last. Only a difference
// costs more: layout where sizes are concerned, shapes of elements that changed, then the batches.
// A batch holds elements of one texture, material and clip; an element joins an earlier batch as
// long as it overlaps nothing drawn in between.
//
// What comes or goes on its upper levels (SoftLevels) fades, and goes back the way it came:
// see CanvasTreeSoft.cpp.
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
    // Since when it is there, and where it stood at first; known on canvases with soft levels.
    double came = -1e9;
    Vec3 cameAt{0}, cameScale{1}, at{0};
    Vec2 anchored{0};         // while that stays, only the anchors have moved it
    int level = 0, now = -1;  // now: in the tree after this one
    bool fadesIn = false, isPlaced = false;
  };
  struct ModelLook {
    MeshRef mesh;
    MaterialRef material;
    ShaderValues values;
    Mat4 place{1};
    std::vector<Mat4> joints;
    CanvasSlot slot;
  };
  // Has left the tree, and is seen for a moment more.
  struct Leaving {
    struct Layer {  // a part of its mesh, or a model
      int64_t order = 0;
      int model = -1;
      TextureRef texture;
      int page = 0;
      MaterialRef custom;
      Rect clip;
      bool clipped = false;
      uint32_t first = 0, count = 0;  // indices
    };
    const Transform* who = nullptr;  // only compared: it may be gone
    int after = 0;                   // the node above which it is drawn
    double since = 0;
    std::vector<Vertex> vertices;
    std::vector<Vec3> back;  // of each vertex: the way to where it came from
    std::vector<uint32_t> indices;
    std::vector<Layer> layers;
    std::vector<ModelLook> models;
    std::vector<ShaderValues> shown;  // theirs while they fade
    std::vector<Mat4> modelsBack, joints;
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
    int leaving = -1, layer = 0;
  };
  struct Element {
    int node;
    uint32_t run;
    int next;
    uint32_t firstVertex = 0, vertices = 0, firstIndex = 0, indices = 0;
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
  void FillElement(Element& element, const UiShape& shape);
  void FillMesh();
  Batch& AddBatch();

  void Welcome();
  void Place(Node& node) const;
  float Gone(const Leaving& l) const;  // from 0 to 1
  float Opacity(const Leaving& l) const;
  float FadeIn(const Node& node) const;
  void SayGoodbye();
  void LetGo(size_t first, size_t end);
  std::vector<Mat4> WaysBack(size_t first, size_t end) const;
  void AddLeaving(int after);
  void FillLeaving(const Batch& batch);
  void CollectLeaving(DrawList& list);
  static void FadeModel(Renderer& model, float alpha);
  void Remember(Renderer& model);
  void OrderModels(const Node& node, const Transform* t);
  static Look LookOf(const Node& node);

  Canvas& canvas_;
  const SoftLevels* soft_ = nullptr;  // null: all comes and goes at once
  std::vector<Node> nodes_, before_;
  std::vector<Leaving> leaving_;
  std::vector<ModelLook> models_;  // as they were drawn last; those beyond the count are spare
  size_t modelCount_ = 0;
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
  bool changed_ = true, layoutChanged_ = true, coversView_ = false, isFading_ = false;
};

}  // namespace engine
