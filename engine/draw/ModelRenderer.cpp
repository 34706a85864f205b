#include "engine/draw/ModelRenderer.h"

#include <algorithm>
#include <glm/gtc/matrix_transform.hpp>
#include <nlohmann/json.hpp>
#include <utility>

#include "engine/app/DataCheck.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/draw/Camera.h"
#include "engine/draw/MeshRenderer.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"

namespace engine {

FIELDS(ModelRenderer, model, colors, scale, castShadows, receiveShadows, flash)

// Colours are only looked up when the shapes are made.
[[maybe_unused]] static const bool coloursChecked =
    DataCheck::Ask<ModelRenderer>([](const ModelRenderer& renderer) -> std::string {
      const int before = Log::Total(LogLevel::Error);
      if (renderer.model) renderer.model->MeshIn(renderer.colors);
      return Log::Total(LogLevel::Error) > before ? "names colours that its model lacks" : "";
    });

static const std::string kEmission = "_EmissionColor";
static int64_t drawnOfAll = -1;
static const bool growsJoints = [] {
  Templates::AddGrower("ModelRenderer", [](const Json& fields) {
    ModelRef model;
    if (const auto it = fields.find("model"); it != fields.end())
      Field<ModelRef>::Read(model, *it, ReadContext(nullptr, nullptr, "model", ""));
    return model ? model->JointTree(fields.value("scale", 1.0f)) : Json::array();
  });
  return true;
}();

ModelRenderer::ModelRenderer() { materials = {Material::Plain()}; }

void ModelRenderer::OnCreate() { Prepare(); }

void ModelRenderer::Prepare() {
  if (prepared_ == model) return;
  const std::vector<Ref<Transform>> old = std::exchange(joints_, {});
  const bool exchanged = prepared_ != nullptr;
  prepared_ = model;
  ForgetMeshes();
  for (size_t i = 0; model && !model->rigid() && i < model->joints().size(); ++i) {
    if (i == 0) {
      joints_.emplace_back(transform());
      continue;
    }
    const Model::Joint& j = model->joints()[i];
    Transform* parent = joints_[static_cast<size_t>(j.parent)].get();
    Transform* joint = parent ? parent->Find(j.name) : nullptr;
    if (parent && !object()->isTemplate() && (!joint || exchanged)) {
      if (!joint) {
        SceneObject* made = World::Create(j.name, parent->object());
        made->SetLayer(object()->layer());
        joint = made->transform();
      }
      Vec3 position, size;
      Quat rotation;
      Rest(i, position, rotation, size);
      joint->SetLocalPosition(position);
      joint->SetLocalRotation(rotation);
      joint->SetLocalScale(size);
    }
    joints_.emplace_back(joint);
  }
  for (const Ref<Transform>& joint : old)
    if (joint && joint.get() != transform() &&
        std::find(joints_.begin(), joints_.end(), joint) == joints_.end())
      World::Destroy(joint->object());
}

void ModelRenderer::Rest(size_t i, Vec3& position, Quat& rotation, Vec3& size) const {
  const Model::Joint& j = model->joints()[i];
  const float factor = j.parent == 0 ? scale : 1;
  position = j.position * factor;
  rotation = FromEuler(j.rotation);
  size = j.scale * factor;
}

void ModelRenderer::Show(ModelRef newModel, ModelColors newColors) {
  Prepare();
  model = std::move(newModel);
  SetColors(std::move(newColors));
  Prepare();
}
void ModelRenderer::SetColors(ModelColors newColors) {
  colors = std::move(newColors);
  ForgetMeshes(false);  // a shadow has no colours
}
void ModelRenderer::ForgetMeshes(bool shadeToo) {
  mesh_ = nullptr;
  if (shadeToo) shade_ = farShade_ = nullptr;
  for (MeshRef& simpler : simpler_) simpler = nullptr;
}

MeshRef ModelRenderer::mesh() {
  Prepare();
  if (!mesh_ && model) mesh_ = model->MeshIn(colors);
  return mesh_;
}

Transform* ModelRenderer::Joint(std::string_view name) {
  Prepare();
  const int i = model && !joints_.empty() ? model->JointNamed(name) : -1;
  return i < 0 ? nullptr : joints_[static_cast<size_t>(i)].get();
}

bool ModelRenderer::RestOf(const Transform* joint, Vec3& position, Quat& rotation, Vec3& size) {
  Prepare();
  for (size_t i = 1; i < joints_.size(); ++i) {
    if (joints_[i].get() != joint) continue;
    Rest(i, position, rotation, size);
    return true;
  }
  return false;
}

int64_t ModelRenderer::lastDrawnOfAll() { return drawnOfAll; }

// How much of half the view's height half the model takes.
static float ShareOfView(const Camera& camera, const Bounds& b, const Mat4& place) {
  if (camera.orthographic) return 1;
  const Vec3 middle(place * Vec4(b.center, 1));
  const float away = glm::distance(middle, camera.transform()->position());
  return glm::length(b.extents) * glm::length(Vec3(place[1])) /
         std::max(away * std::tan(camera.fieldOfView * kDegToRad / 2), 1e-3f);
}

void ModelRenderer::Collect(DrawList& list, Camera& camera) {
  const MeshRef shown = mesh();
  if (!shown || shown->parts[0].count == 0 || materials.empty() || !materials[0]) return;
  lastDrawn_ = drawnOfAll = Clock::frame();
  DrawItem item;
  item.mesh = shown.get();
  item.material = materials[0].get();
  item.values = values_.empty() ? nullptr : &values_;
  if (flash.a > 0) {
    flashing_ = values_;
    const auto own = values_.find(kEmission);
    const Vec4 glow =
        own == values_.end() ? item.material->GetColor(kEmission).AsVec() : own->second;
    flashing_[kEmission] = glm::mix(glow, flash.AsVec(), flash.a);
    item.values = &flashing_;
  }
  item.place = glm::scale(transform()->localToWorld(), Vec3(scale));
  item.castsShadow = castShadows;
  item.receivesShadow = receiveShadows;
  if (!joints_.empty()) {
    places_.resize(joints_.size());
    places_[0] = item.place;
    for (size_t i = 1; i < joints_.size(); ++i)
      // A lost joint takes its shapes along.
      places_[i] = joints_[i] ? joints_[i]->localToWorld() : Mat4(0);
    item.joints = places_.data();
    item.jointCount = static_cast<int>(places_.size());
  }
  if (!camera.object()) {  // it is merged
    if (list.missed > 0)
      item.mesh = (simpler_[0] = model->MeshIn(colors, Detail::Full, list.missed / scale)).get();
    else if (castShadows)
      item.shade = (shade_ = model->MeshIn({}, Detail::Shade)).get();
    return list.Add(item);
  }
  // Shares below which nobody misses the finer faces; in shadows they are missed even less.
  constexpr float kSmallShade = 0.6f, kTinyShade = 0.1f, kSmall[] = {0.2f, 0.11f, 0.07f, 0.035f};
  constexpr Detail kDetails[] = {Detail::Coarse, Detail::Far, Detail::Distant, Detail::Tiny};
  const float share = StandsOnCanvas() ? 1 : ShareOfView(camera, shown->bounds, item.place);
  if (castShadows && (share < kSmallShade || joints_.empty())) {
    const bool tiny = share < kTinyShade;
    MeshRef& shade = tiny ? farShade_ : shade_;
    if (!shade) shade = model->MeshIn({}, tiny ? Detail::FarShade : Detail::Shade);
    item.shade = shade.get();
  }
  for (size_t i = std::size(kSmall); i-- > 0;) {
    if (share >= kSmall[i]) continue;
    if (!simpler_[i]) simpler_[i] = model->MeshIn(colors, kDetails[i]);
    item.mesh = simpler_[i].get();
    break;
  }
  list.Add(item);
}

void ModelRenderer::ForEachPart(const std::function<void(const Bounds&, const Mat4&)>& tell) const {
  auto* self = const_cast<ModelRenderer*>(this);
  const MeshRef shown = self->mesh();
  if (!shown || shown->parts[0].count == 0) return;
  const Mat4 own = glm::scale(transform()->localToWorld(), Vec3(scale));
  if (joints_.empty()) return tell(shown->bounds, own);
  for (size_t i = 0; i < joints_.size(); ++i)
    if (joints_[i] && model->jointBounds()[i].extents != Vec3(0))
      tell(model->jointBounds()[i], i == 0 ? own : joints_[i]->localToWorld());
}
Bounds ModelRenderer::worldBounds() const {
  Bounds all{transform()->position(), Vec3(0)};
  bool any = false;
  ForEachPart([&](const Bounds& part, const Mat4& place) {
    const Bounds world = Placed(part, place);
    if (std::exchange(any, true))
      all.Encapsulate(world);
    else
      all = world;
  });
  return all;
}

}  // namespace engine
