/*
 * Builds a camera's view and projection matrices and maps points between the world, its viewport
 * and the screen. Both ways across the screen go through the viewport functions, which share these
 * matrices, and ScreenRay rests on the way back. While enabled, a camera stands in the list of
 * DrawPass, which Main searches.
 */
#include "engine/draw/Camera.h"

#include <glm/gtc/matrix_transform.hpp>

#include "engine/app/Screen.h"
#include "engine/draw/DrawPass.h"
#include "engine/scene/SceneObject.h"

namespace engine {

FIELDS(Camera, fieldOfView, orthographic, orthographicSize, nearPlane, farPlane, depth, cullingMask,
       clear, background, viewport)

void Camera::OnEnable() { DrawPass::Add(this); }
void Camera::OnDisable() { DrawPass::Remove(this); }

Vec2 Camera::TargetSize() const {
  return target ? Vec2(target->width(), target->height()) : Vec2(Screen::width(), Screen::height());
}
Vec2 Camera::pixelSize() const { return TargetSize() * viewport.size(); }
float Camera::aspect() const {
  const Vec2 size = pixelSize();
  // A target without height gives 1, so that the projection never divides by zero.
  return size.y > 0 ? size.x / size.y : 1;
}

Mat4 Camera::View() const {
  // Scale of the camera's object does not matter.
  const glm::mat3 turn = glm::transpose(glm::mat3_cast(transform()->rotation()));
  // The transposed turn is its inverse. An unturned camera at z -10 gets 10 in the last column, so
  // the world's origin lies 10 ahead.
  Mat4 view(turn);
  view[3] = Vec4(-(turn * transform()->position()), 1);
  return view;
}

Mat4 Camera::Projection() const {
  // A matrix that was set wins over all fields of the lens, the aspect included.
  if (projection_) return *projection_;
  if (orthographic) {
    const float h = orthographicSize, w = h * aspect();
    return glm::orthoLH_NO(-w, w, -h, h, nearPlane, farPlane);
  }
  return glm::perspectiveLH_NO(fieldOfView * kDegToRad, aspect(), nearPlane, farPlane);
}
void Camera::SetProjection(const Mat4& m) { projection_ = std::make_unique<Mat4>(m); }
void Camera::ResetProjection() { projection_ = nullptr; }

Vec3 Camera::WorldToViewport(Vec3 world) const {
  const Vec4 seen = View() * Vec4(world, 1);
  const Vec4 clip = Projection() * seen;
  const float w = std::abs(clip.w) > 1e-6f ? clip.w : 1e-6f;
  return {clip.x / w * 0.5f + 0.5f, clip.y / w * 0.5f + 0.5f, seen.z};
}
Vec3 Camera::ViewportToWorld(Vec3 p) const {
  const Mat4 projection = Projection();
  const Mat4 back = glm::inverse(projection * View());
  // The depth that the lens gives to a point so far ahead.
  const Vec4 depth = projection * Vec4(0, 0, p.z, 1);
  // At distance 0 a perspective lens has no depth to give, so the near plane, -1, is taken.
  const float z = std::abs(depth.w) > 1e-6f ? depth.z / depth.w : -1;
  const Vec4 world = back * Vec4(p.x * 2 - 1, p.y * 2 - 1, z, 1);
  return Vec3(world) / world.w;
}
Vec3 Camera::WorldToScreen(Vec3 world) const {
  const Vec3 v = WorldToViewport(world);
  const Vec2 size = TargetSize();
  // With x and width both 0.5 on 800 pixels, the viewport's middle lands at 600.
  return {(viewport.x + v.x * viewport.width) * size.x,
          (viewport.y + v.y * viewport.height) * size.y, v.z};
}
Vec3 Camera::ScreenToWorld(Vec3 screen) const {
  const Vec2 size = TargetSize();
  return ViewportToWorld({(screen.x / size.x - viewport.x) / viewport.width,
                          (screen.y / size.y - viewport.y) / viewport.height, screen.z});
}
Ray Camera::ScreenRay(Vec2 screen) const {
  // Two points under the same pixel give the direction for both kinds of lens. The ray starts on
  // the near plane, not in the eye.
  const Vec3 from = ScreenToWorld({screen, nearPlane});
  const Vec3 to = ScreenToWorld({screen, nearPlane + 10});
  return {from, glm::normalize(to - from)};
}

void Camera::Render() { DrawPass::Draw(*this); }

Camera* Camera::Main() {
  Camera* only = nullptr;
  int onScreen = 0;
  for (Camera* c : DrawPass::cameras()) {
    if (c->object()->tag() == "MainCamera") return c;
    // Counting goes on past the first, since a tagged one may still follow and a second untagged
    // one makes the answer null.
    if (!c->target && ++onScreen == 1) only = c;
  }
  return onScreen == 1 ? only : nullptr;
}

}  // namespace engine
