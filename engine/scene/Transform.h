#pragma once
#include <string_view>
#include <vector>

#include "engine/scene/Component.h"

namespace engine {

class RectTransform;

// Place of an object and its links to parent and children. Every object has exactly one.
class Transform : public Component {
  COMPONENT(Transform, Component)
 public:
  // World values. Reads see what was set in the same frame.
  Vec3 position() const;
  void SetPosition(Vec3 p);
  Quat rotation() const;
  void SetRotation(Quat r);
  Vec3 eulerAngles() const { return ToEuler(rotation()); }
  void SetEulerAngles(Vec3 degrees) { SetRotation(FromEuler(degrees)); }
  Vec3 worldScale() const;  // with sign: a mirrored object has a negative x

  virtual Vec3 localPosition() const { return localPosition_; }
  virtual void SetLocalPosition(Vec3 p);
  Quat localRotation() const { return localRotation_; }
  void SetLocalRotation(Quat r);
  Vec3 localEulerAngles() const { return ToEuler(localRotation_); }
  void SetLocalEulerAngles(Vec3 degrees) { SetLocalRotation(FromEuler(degrees)); }
  Vec3 localScale() const { return localScale_; }
  void SetLocalScale(Vec3 s);
  void SetLocalScale(float s) { SetLocalScale(Vec3(s)); }

  Vec3 forward() const { return rotation() * Vec3(0, 0, 1); }
  Vec3 right() const { return rotation() * Vec3(1, 0, 0); }
  Vec3 up() const { return rotation() * Vec3(0, 1, 0); }
  const Mat4& localToWorld() const;
  Vec3 TransformPoint(Vec3 local) const;
  Vec3 InverseTransformPoint(Vec3 world) const;
  Vec3 TransformDirection(Vec3 local) const { return rotation() * local; }
  Vec3 InverseTransformDirection(Vec3 world) const { return glm::inverse(rotation()) * world; }

  void Translate(Vec3 by, bool alongOwnAxes = true);
  void Rotate(Vec3 degrees, bool aboutOwnAxes = true);
  void LookAt(Vec3 target, Vec3 up = {0, 1, 0});

  // Tree. Destroyed objects have already left it.
  Transform* parent() const { return parent_; }
  void SetParent(Transform* parent, bool keepWorldPlace = true);
  int childCount() const { return static_cast<int>(children_.size()); }
  Transform* Child(int i) const { return children_.at(static_cast<size_t>(i)); }
  const std::vector<Transform*>& children() const { return children_; }
  int siblingIndex() const;
  void SetSiblingIndex(int i);  // held within the list
  void SetAsFirstSibling() { SetSiblingIndex(0); }
  void SetAsLastSibling() { SetSiblingIndex(1 << 30); }
  bool IsChildOf(const Transform* other) const;  // or that object itself
  std::vector<std::string> PathsBelow() const;   // of all objects, for messages
  // "a/b/c", through inactive objects; null if missing.
  Found<Transform> Find(std::string_view path) const;

  virtual RectTransform* AsRect() { return nullptr; }
  // Grows whenever the world place may have changed.
  uint32_t version() const { return version_; }
  static uint64_t changes() { return changes_; }  // grows with every version

 protected:
  void Changed() const;  // own place and that of everything below

 private:
  friend class SceneObject;
  friend class World;
  friend class TemplateBuilder;
  const Mat4& ParentMatrix() const;

  Vec3 localPosition_{0};
  Quat localRotation_{1, 0, 0, 0};
  Vec3 localScale_{1};
  Transform* parent_ = nullptr;
  std::vector<Transform*> children_;
  mutable Mat4 world_{1};
  mutable bool dirty_ = true;
  mutable uint32_t version_ = 1;
  inline static uint64_t changes_ = 0;
};

}  // namespace engine
