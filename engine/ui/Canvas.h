#pragma once
#include <memory>

#include "engine/draw/Camera.h"
#include "engine/draw/Renderer.h"
#include "engine/ui/UiPart.h"

namespace engine {

class CanvasTree;
class RectTransform;

// Camera: fills the view of a camera at a distance. World: stands in the world like a sign.
NAMED_ENUM(CanvasMode, Camera, World)

// Draws the elements below it in the order of the tree. 3D models among them are drawn above the
// elements before them and below those after them. Below another canvas it only serves to lift its
// elements to another sorting order; they are touched there if it has a TouchReceiver.
class Canvas : public Renderer {
  COMPONENT(Canvas, Renderer)
 public:
  CanvasMode mode = CanvasMode::Camera;
  Ref<Camera> camera;            // none: the last one that sees this layer
  float planeDistance = 1;       // near, so that a scene seen by the same camera lies behind
  bool overrideSorting = false;  // for a canvas below another one
  int sortingOrder = 0;          // higher ones lie in front
  float sharpness = 1;           // World: pixels of the letters for one unit

  Canvas();
  ~Canvas() override;
  bool isRoot() const;
  Canvas* root();
  float scaleFactor() const { return scale_; }  // pixels of the screen for one unit
  Camera* viewer();                             // the camera it is seen by
  bool LiesBefore(Canvas& other);               // whatever their sorting orders are

  void Collect(DrawList& list, Camera& by) override;
  Bounds worldBounds() const override;  // of one that stands in the world
  void UpdateNow();                     // layout and shapes, as before each drawing
  // The foremost element that catches touches at that point.
  SceneObject* ElementAt(Vec2 screen, int* sortingOrder = nullptr);

  static Canvas* Of(const Component& element);        // the root canvas that shows it
  static Rect ScreenRect(const RectTransform& rect);  // pixels from the lower left
  // False when the rectangle is seen from the side.
  static bool ToLocal(const RectTransform& rect, Vec2 screen, Vec2& local);
  // All canvases that show something, the foremost first.
  static const std::vector<Canvas*>& Roots();
  static void UpdateAll();

 protected:
  void OnEnable() override;
  void OnDisable() override;

 private:
  void Place();
  Ref<Camera> found_;
  float scale_ = 1;
  std::unique_ptr<CanvasTree> tree_;
};

}  // namespace engine
