#pragma once
#include <functional>
#include <string_view>
#include <vector>

#include "engine/draw/Model.h"
#include "engine/draw/Renderer.h"

namespace engine {

// Shows a model. Its joints are objects below this one: things can hang on them, clips move them.
// In a template they are there as soon as "model" is set; children written there with the same
// names are laid over them.
class ModelRenderer : public Renderer {
  COMPONENT(ModelRenderer, Renderer)
 public:
  ModelRenderer();
  ModelRef model;
  ModelColors colors;  // in place of the model's own
  float scale = 1;
  bool castShadows = true, receiveShadows = true;
  Color flash{0, 0, 0, 0};  // covers all of it, for clips; its alpha says how much

  // Joints that both models have stay, with what hangs on them.
  void Show(ModelRef model, ModelColors colors = {});
  void SetColors(ModelColors colors);
  void ForgetMeshes(bool shadeToo = true);  // until it is drawn again
  MeshRef mesh();
  Transform* Joint(std::string_view name);  // null if missing
  // Where a joint is when nothing moves it. False when it is none of this model's.
  bool RestOf(const Transform* joint, Vec3& position, Quat& rotation, Vec3& scale);
  int64_t lastDrawn() const { return lastDrawn_; }  // the frame in which a camera last saw it
  static int64_t lastDrawnOfAll();

  void Collect(DrawList& list, Camera& camera) override;
  Bounds worldBounds() const override;
  // What each joint carries, and the space in which that is.
  void ForEachPart(const std::function<void(const Bounds&, const Mat4&)>& tell) const;
  bool canMerge() const override { return model && model->rigid(); }
  void OnMerged() override { ForgetMeshes(); }

 protected:
  void OnCreate() override;

 private:
  void Rest(size_t joint, Vec3& position, Quat& rotation, Vec3& scale) const;
  void Prepare();  // finds the joints and makes those that are missing
  ModelRef prepared_;
  MeshRef mesh_, shade_, farShade_, simpler_[4];
  std::vector<Ref<Transform>> joints_;
  std::vector<Mat4> places_;
  ShaderValues flashing_;
  int64_t lastDrawn_ = -1;
};

}  // namespace engine
