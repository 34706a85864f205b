// What comes and goes on a canvas with soft levels. Only its looks: the objects themselves are
// there or gone at once. What has gone is drawn from the corners that it had in the frame before.
#include <algorithm>
#include <glm/geometric.hpp>
#include <glm/gtc/matrix_transform.hpp>
#include <glm/matrix.hpp>

#include "engine/core/Clock.h"
#include "engine/draw/ModelRenderer.h"
#include "engine/scene/RectTransform.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasTree.h"
#include "engine/ui/SoftLevels.h"

namespace engine {

// A way that something makes in its first moments is how it comes. Shorter ones only come from
// layouts and longer texts.
static constexpr double kArrival = 0.5;  // seconds
// An even growth counts by the length of its vector: 0.01 on all three axes gives about 0.017 and
// stays below the limit, 0.02 gives about 0.035 and passes it.
static constexpr float kShortWay = 40, kSlightGrowth = 0.03f;

// ---- coming

void CanvasTree::Welcome() {
  // Pairs the nodes of before_ with those of nodes_ by their transforms. Each old node keeps its
  // new index in now, or -1 if it has gone, and SayGoodbye depends on that.
  const double time = Clock::unscaledTime();
  // Points into before_, so its entries hold only during this call.
  static std::unordered_map<const Transform*, Node*> known;
  known.clear();
  for (Node& node : before_) {
    node.now = -1;
    known[node.transform] = &node;
  }
  const auto isAtOnce = [&](const Node& node) {
    return std::find(soft_->atOnce.begin(), soft_->atOnce.end(), node.transform->object()) !=
           soft_->atOnce.end();
  };
  const auto isNew = [&](int i) {
    return !known.contains(nodes_[static_cast<size_t>(i)].transform);
  };
  for (size_t i = 0; i < nodes_.size(); ++i) {
    Node& node = nodes_[i];
    // Who was there already keeps its times and its starting pose. Otherwise each rebuild of the
    // tree would make it arrive again.
    if (const auto old = known.find(node.transform); old != known.end()) {
      Node& was = *old->second;
      was.now = static_cast<int>(i);
      node.came = was.came;
      node.cameAt = was.cameAt;
      node.cameScale = was.cameScale;
      node.at = was.at;
      node.anchored = was.anchored;
      node.fadesIn = was.fadesIn;
      node.isPlaced = was.isPlaced;
      continue;
    }
    node.came = time;
    // Only the topmost node of a new branch is marked, as the parent must be an old one. On the
    // first fill before_ is empty and nothing fades in.
    node.fadesIn = !before_.empty() && node.parent >= 0 && node.level <= soft_->levels &&
                   !isAtOnce(node) && !isNew(node.parent);
    // Who was away for a moment only goes on from where it had faded to.
    const auto left = std::find_if(leaving_.begin(), leaving_.end(),
                                   [&](const Leaving& l) { return l.who == node.transform; });
    if (left == leaving_.end()) continue;
    // With a fadeIn of 0.2 s and an opacity of 0.75 left, came moves back by 0.15 s, so FadeIn
    // goes on from three quarters. The entry is erased, or it would be drawn twice.
    node.came -= static_cast<double>(soft_->fadeIn * Opacity(*left));
    leaving_.erase(left);
  }
}

void CanvasTree::Place(Node& node) const {
  const Vec3 at = node.transform->localPosition();
  const Vec2 anchored = node.rect ? node.rect->anchoredPosition() : Vec2(at);
  // An unchanged anchored position with a changed local one means that the parent or the anchors
  // moved it, not its own animation.
  const bool isLaidOut = std::exchange(node.anchored, anchored) == anchored;  // a bar that fills
  // The first call only records the pose that the node starts from.
  if (!std::exchange(node.isPlaced, true)) {
    node.cameAt = at;
    node.cameScale = node.transform->localScale();
  } else if (isLaidOut || Clock::unscaledTime() > node.came + kArrival) {
    // Shifting the start along keeps the way the same: from -300 to 0, then scrolled to 50, it
    // starts at -250. Moves in the first moments are left out, as they are the arrival itself.
    node.cameAt += at - node.at;  // a list that was scrolled, a button that was dragged
  }
  node.at = at;
}

float CanvasTree::FadeIn(const Node& node) const {
  // Counts the running frame too, so a node is not wholly invisible in its first one. A fadeIn of
  // zero returns below, before the division.
  const auto there = static_cast<float>(Clock::unscaledTime() - node.came + Clock::unscaledDt());
  if (there >= soft_->fadeIn) return 1;
  const_cast<CanvasTree*>(this)->isFading_ = true;
  return there / soft_->fadeIn;
}

void CanvasTree::FadeModel(Renderer& model, float alpha) {
  static const std::string kColor = "_Color";
  const auto own = model.values().find(kColor);
  // At full alpha a model without a colour of its own is left alone. One that has it goes on, as
  // an earlier fade may have lowered its alpha.
  if ((own == model.values().end() && alpha >= 1) || model.sharedMaterials().empty()) return;
  const MaterialRef& material = model.sharedMaterials()[0];
  const bool isShadow = material && material->shader == ShaderKind::Shadow;
  Vec4 solid = isShadow ? Vec4(0, 0, 0, 0.35f) : Vec4(1);
  // Without a material the iterator is empty, so the material is tested before the iterator is
  // compared.
  if (const auto it = material ? material->values.find(kColor) : ShaderValues::iterator();
      material && it != material->values.end())
    solid = it->second;
  Vec4& color = own == model.values().end() ? (model.values()[kColor] = solid) : own->second;
  // Starts from the alpha of the material, not from the last result: 0.8 at half fade gives 0.4 in
  // each frame instead of shrinking further.
  color.w = solid.w * alpha;
}

// Who lets a panel go often takes its models away first.
void CanvasTree::Remember(Renderer& model) {
  Camera* camera = canvas_.viewer();
  if (!camera || !model.type().Is(ModelRenderer::Type()) || model.sharedMaterials().empty()) return;
  // A scratch list: the model is asked to draw itself, and the look is taken from its first item.
  static DrawList shown;
  shown.items.clear();
  model.Collect(shown, *camera);
  if (shown.items.empty()) return;
  const DrawItem& item = shown.items[0];
  // Entries beyond modelCount_ stay in models_ and are filled again, which saves their memory.
  if (modelCount_ == models_.size()) models_.emplace_back();
  ModelLook& look = models_[modelCount_++];
  look.mesh = static_cast<ModelRenderer&>(model).mesh();
  look.material = model.sharedMaterials()[0];
  if (!item.values)
    look.values.clear();
  else if (look.values != *item.values)  // each frame's comparison is cheaper than a copy
    look.values = *item.values;
  look.place = item.place;
  // Copied, as the item only points to its joints.
  look.joints.assign(item.joints, item.joints + item.jointCount);
  look.slot = model.canvasSlot;
}

// ---- going

float CanvasTree::Gone(const Leaving& l) const {
  // Without soft levels everything has gone at once, which makes its opacity 0.
  if (!soft_) return 1;
  return Clamp01(static_cast<float>(Clock::unscaledTime() - l.since + Clock::unscaledDt()) /
                 std::max(soft_->fadeOut, 1e-3f));
}

float CanvasTree::Opacity(const Leaving& l) const {
  // Slow at first: halfway through the time 0.5 has gone, and the opacity is still 0.75.
  const float gone = Gone(l);
  return 1 - gone * gone;
}

void CanvasTree::SayGoodbye() {
  // Finds the new index of an old node or, if it has gone, of the nearest one before it that is
  // still there. If nodes 2 to 4 went, 4 leads to the new place of 1. The root's 0 is the last
  // resort.
  const auto nowOf = [&](int i) {
    while (i > 0 && before_[static_cast<size_t>(i)].now < 0) --i;
    return i < 0 || before_.empty() ? 0 : std::max(before_[static_cast<size_t>(i)].now, 0);
  };
  // These places count in the old list, so they are translated before new entries, already in new
  // numbers, join them.
  for (Leaving& l : leaving_) l.after = nowOf(l.after);
  for (size_t i = 1; i < before_.size();) {
    size_t end = i + 1;
    // Steps by one only, so that the children of a node that stayed are looked at too.
    if (before_[i].now >= 0 || !before_[i].rect) {
      i = end;
      continue;
    }
    while (end < before_.size() && before_[end].parent >= static_cast<int>(i)) ++end;
    // A branch leaves as one picture under its topmost node. This counts on a node's descendants
    // following it without a gap.
    if (before_[i].level <= soft_->levels && before_[i].alpha > 0.05f) {
      const size_t count = leaving_.size();
      LetGo(i, end);
      // LetGo adds nothing if the branch had drawn nothing, and then the last entry would be a
      // different one.
      if (leaving_.size() > count) leaving_.back().after = nowOf(static_cast<int>(i) - 1);
    }
    i = end;
  }
}

// For each of these nodes: from where it is to where it came from, on the canvas.
std::vector<Mat4> CanvasTree::WaysBack(size_t first, size_t end) const {
  // start holds where a node would stand in its starting pose, back the step there from its last
  // place. Children build on the start of their parent, so a panel that came from 300 below takes
  // its contents along.
  std::vector<Mat4> start(end - first), back(end - first, Mat4(1));
  for (size_t i = first; i < end; ++i) {
    const Node& node = before_[i];
    const auto above = static_cast<size_t>(node.parent);
    if (node.wholeTree) {  // models go with what they stand on
      if (above >= first) back[i - first] = back[above - first];
      continue;
    }
    // A parent outside the branch does not leave with it, so its real place counts.
    const Mat4& from = above >= first ? start[above - first] : before_[above].place;
    Vec3 at = node.at, scale = node.look.scale;
    const bool isPanel = node.level <= soft_->levels + 2;  // further down only layouts move things
    if (isPanel && glm::distance(node.cameAt, at) >= kShortWay) at = node.cameAt;
    if (isPanel && glm::distance(node.cameScale, scale) >= kSlightGrowth) scale = node.cameScale;
    start[i - first] =
        glm::scale(glm::translate(from, at) * glm::mat4_cast(node.look.rotation), scale);
    // A node scaled to nothing has no inverse; it stays where it is, with the identity.
    if (std::abs(glm::determinant(glm::mat3(node.place))) > 1e-9f)
      back[i - first] = start[i - first] * glm::inverse(node.place);
  }
  return back;
}

void CanvasTree::LetGo(size_t first, size_t end) {
  // Reads the mesh, batches, clips and models of the last frame, so it has to run before they are
  // filled anew.
  const std::vector<Mat4> back = WaysBack(first, end);
  Leaving l;
  l.who = before_[first].transform;
  l.since = Clock::unscaledTime();
  for (size_t b = 0; b < batchCount_; ++b) {
    const Batch& batch = batches_[b];
    Leaving::Layer layer{batch.order, -1, batch.texture, batch.page, batch.custom, {}, false, 0, 0};
    layer.first = static_cast<uint32_t>(l.indices.size());
    for (int e = batch.first; e >= 0; e = elements_[static_cast<size_t>(e)].next) {
      const Element& element = elements_[static_cast<size_t>(e)];
      const auto node = static_cast<size_t>(element.node);
      if (node < first || node >= end) continue;
      const auto base = static_cast<uint32_t>(l.vertices.size());
      for (uint32_t v = 0; v < element.vertices; ++v) {
        l.vertices.push_back(mesh_.vertices[element.firstVertex + v]);
        const Vec3 at = l.vertices.back().position;
        // Kept as a distance for each vertex, so that FillLeaving only has to add a share of it.
        l.back.push_back(Vec3(back[node - first] * Vec4(at, 1)) - at);
      }
      // Indices are moved to the copy: 102 in an element that begins at vertex 100 becomes 10 if
      // its copy begins at 8.
      for (uint32_t i = 0; i < element.indices; ++i)
        l.indices.push_back(mesh_.indices[element.firstIndex + i] - element.firstVertex + base);
    }
    layer.count = static_cast<uint32_t>(l.indices.size()) - layer.first;
    if (layer.count == 0) continue;
    layer.clipped = batch.clip >= 0;
    if (layer.clipped) layer.clip = clips_[static_cast<size_t>(batch.clip)];
    l.layers.push_back(std::move(layer));
  }
  // Models are matched by their drawing order, which needs no access to the renderer, as that may
  // be gone already.
  for (size_t m = 0; m < modelCount_; ++m)
    for (size_t i = first; i < end; ++i)
      if (before_[i].models && before_[i].order == models_[m].slot.order) {
        Leaving::Layer layer;
        layer.order = before_[i].order;
        layer.model = static_cast<int>(l.models.size());
        l.layers.push_back(layer);
        l.models.push_back(models_[m]);
        // A second copy whose colour may fade, while the first keeps the full alpha to reckon
        // from.
        l.shown.push_back(models_[m].values);
        l.modelsBack.push_back(back[i - first]);
        break;
      }
  if (l.layers.empty()) return;
  // Batches and models were gathered apart; this restores the order in which they were drawn among
  // each other.
  std::stable_sort(l.layers.begin(), l.layers.end(),
                   [](const auto& a, const auto& b) { return a.order < b.order; });
  leaving_.push_back(std::move(l));
}

void CanvasTree::AddLeaving(int after) {
  for (size_t i = 0; i < leaving_.size(); ++i) {
    if (leaving_[i].after != after) continue;
    for (size_t k = 0; k < leaving_[i].layers.size(); ++k) {
      Leaving::Layer& layer = leaving_[i].layers[k];
      if (layer.model >= 0) {
        // Numbered anew in passing, so models keep their turn among the layers; CollectLeaving
        // reads this order later.
        layer.order = ++nextOrder_;
        continue;
      }
      Batch& batch = AddBatch();
      batch.texture = layer.texture;
      batch.page = layer.page;
      batch.custom = layer.custom;
      // The picture moves while it fades, so the whole canvas stands in for its bounds.
      batch.bounds = nodes_[0].area;
      batch.clip = -1;
      if (layer.clipped) {
        batch.clip = static_cast<int>(clips_.size());
        // The clip was kept as a rectangle, since an index would point into an older list.
        clips_.push_back(layer.clip);
      }
      // Indices that FillLeaving looks up, so leaving_ must not lose entries in between.
      batch.leaving = static_cast<int>(i);
      batch.layer = static_cast<int>(k);
    }
    unitStart_ = batchCount_;
  }
}

void CanvasTree::FillLeaving(const Batch& batch) {
  const Leaving& l = leaving_[static_cast<size_t>(batch.leaving)];
  const Leaving::Layer& layer = l.layers[static_cast<size_t>(batch.layer)];
  // The way grows with the fading: halfway through the time a quarter of both is done.
  const float opacity = Opacity(l), way = 1 - opacity;
  const auto first = l.indices.begin() + layer.first, end = first + layer.count;
  // LetGo appends vertices layer by layer, so those of one layer lie between its lowest and
  // highest index. It drops empty layers, so there is always one to find.
  const auto [low, high] = std::minmax_element(first, end);
  const auto base = static_cast<uint32_t>(mesh_.vertices.size());
  for (uint32_t v = *low; v <= *high; ++v) {
    Vertex vertex = l.vertices[v];
    vertex.position += l.back[v] * way;
    // Alpha is the top byte: 200 at an opacity of 0.75 becomes 150, and the other three bytes
    // stay.
    const auto alpha = static_cast<uint32_t>(static_cast<float>(vertex.color >> 24) * opacity);
    vertex.color = (vertex.color & 0xffffff) | alpha << 24;
    mesh_.vertices.push_back(vertex);
  }
  for (auto i = first; i != end; ++i) mesh_.indices.push_back(*i - *low + base);
}

void CanvasTree::CollectLeaving(DrawList& list) {
  const Mat4& toWorld = canvas_.transform()->localToWorld();
  const Mat4 toCanvas = glm::inverse(toWorld);
  for (Leaving& l : leaving_) {
    const float opacity = Opacity(l), way = 1 - opacity;
    l.joints.clear();
    size_t joints = 0;
    for (const auto& model : l.models) joints += model.joints.size();
    // Growing later would move the array and leave the items already added with dead pointers.
    l.joints.reserve(joints);  // the items point there
    for (const Leaving::Layer& layer : l.layers) {
      if (layer.model < 0) continue;
      const auto i = static_cast<size_t>(layer.model);
      const ModelLook& look = l.models[i];
      // Blends from standing still to the whole way back. That way is in canvas coordinates, so
      // the move goes from the world into the canvas and out again.
      const Mat4 move = toWorld * (Mat4(1) * (1 - way) + l.modelsBack[i] * way) * toCanvas;
      Vec4& color = l.shown[i].try_emplace("_Color", 1).first->second;
      // Taken from the kept values, so the fading of earlier frames does not add up.
      color.w = (look.values.contains("_Color") ? look.values.at("_Color").w : 1) * opacity;
      DrawItem item;
      item.mesh = look.mesh.get();
      item.material = look.material.get();
      item.values = &l.shown[i];
      item.place = move * look.place;
      if (!look.joints.empty()) {
        // Points to the end of the array, where the loop below puts the joints of this model.
        item.joints = l.joints.data() + l.joints.size();
        item.jointCount = static_cast<int>(look.joints.size());
        for (const Mat4& joint : look.joints) l.joints.push_back(move * joint);
      }
      item.order = layer.order;
      item.clip = look.slot.clip;
      list.Add(item);
    }
  }
}

}  // namespace engine
