#include "engine/draw/Mesh.h"

#include <epoxy/gl.h>

#include <glm/geometric.hpp>
#include <glm/mat3x3.hpp>
#include <glm/matrix.hpp>

#include "engine/draw/Graphics.h"

namespace engine {

static size_t live = 0;

uint32_t PackColor(Color c) {
  const auto part = [](float f) { return static_cast<uint32_t>(Clamp01(f) * 255 + 0.5f); };
  return part(c.r) | part(c.g) << 8 | part(c.b) << 16 | part(c.a) << 24;
}

Mesh::Mesh() { ++live; }
Mesh::~Mesh() {
  --live;
  if (!Graphics::available() || !vertexArray_) return;
  glDeleteVertexArrays(1, &vertexArray_);
  glDeleteBuffers(1, &vertexBuffer_);
  glDeleteBuffers(1, &indexBuffer_);
}
size_t Mesh::liveCount() { return live; }

void Mesh::Changed() {
  uploaded_ = measured_ = false;
  if (vertices.empty()) {
    bounds = {};
    return;
  }
  Vec3 low = vertices[0].position, high = low;
  for (const Vertex& v : vertices) {
    low = glm::min(low, v.position);
    high = glm::max(high, v.position);
  }
  bounds = {(low + high) * 0.5f, (high - low) * 0.5f};
}

void Mesh::Add(const Mesh& other, const Mat4& place, int part) {
  const size_t at = static_cast<size_t>(part);
  if (parts.size() <= at) parts.resize(at + 1, {static_cast<uint32_t>(indices.size()), 0});
  // Indices of one part lie together, so those of later ones move up.
  const auto insertAt = static_cast<std::ptrdiff_t>(parts[at].first + parts[at].count);
  const auto base = static_cast<uint32_t>(vertices.size());
  const glm::mat3 linear(place);
  const bool mirrored = glm::determinant(linear) < 0;
  // Keeps normals upright on what is scaled unevenly.
  const glm::mat3 upright =
      glm::determinant(linear) != 0 ? glm::transpose(glm::inverse(linear)) : linear;
  for (Vertex v : other.vertices) {
    v.position = Vec3(place * Vec4(v.position, 1));
    v.normal = glm::dot(v.normal, v.normal) > 0 ? glm::normalize(upright * v.normal) : v.normal;
    vertices.push_back(v);
  }
  indices.insert(indices.begin() + insertAt, other.indices.begin(), other.indices.end());
  const auto added = static_cast<uint32_t>(other.indices.size());
  for (size_t i = 0; i < added; ++i) indices[static_cast<size_t>(insertAt) + i] += base;
  if (mirrored)
    for (size_t i = 0; i + 2 < added; i += 3)
      std::swap(indices[static_cast<size_t>(insertAt) + i],
                indices[static_cast<size_t>(insertAt) + i + 1]);
  parts[at].count += added;
  for (size_t i = at + 1; i < parts.size(); ++i) parts[i].first += added;
}

const Mesh::Faces& Mesh::faces() {
  if (std::exchange(measured_, true)) return faces_;
  faces_ = {};
  for (size_t i = 0; i + 2 < indices.size(); i += 3) {
    const Vertex* corners[3];
    for (size_t k = 0; k < 3; ++k) corners[k] = &vertices[indices[i + k]];
    for (size_t k = 0; k < 3; ++k) {
      const Vertex &a = *corners[k], &b = *corners[(k + 1) % 3];
      faces_.even &=
          a.color == b.color && glm::dot(a.normal - b.normal, a.normal - b.normal) < 1e-4f;
      if (a.joint == b.joint)
        faces_.longest = std::max(faces_.longest, glm::distance(a.position, b.position));
    }
  }
  return faces_;
}

void Mesh::Bind() {
  if (!vertexArray_) {
    glGenVertexArrays(1, &vertexArray_);
    glGenBuffers(1, &vertexBuffer_);
    glGenBuffers(1, &indexBuffer_);
    glBindVertexArray(vertexArray_);
    glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer_);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer_);
    const auto attribute = [](GLuint i, GLint size, GLenum type, GLboolean unit, size_t offset) {
      glEnableVertexAttribArray(i);
      glVertexAttribPointer(i, size, type, unit, sizeof(Vertex),
                            reinterpret_cast<const void*>(offset));
    };
    attribute(0, 3, GL_FLOAT, GL_FALSE, offsetof(Vertex, position));
    attribute(1, 3, GL_FLOAT, GL_FALSE, offsetof(Vertex, normal));
    attribute(2, 2, GL_FLOAT, GL_FALSE, offsetof(Vertex, uv));
    attribute(3, 4, GL_UNSIGNED_BYTE, GL_TRUE, offsetof(Vertex, color));
    glEnableVertexAttribArray(4);
    glVertexAttribIPointer(4, 1, GL_UNSIGNED_INT, sizeof(Vertex),
                           reinterpret_cast<const void*>(offsetof(Vertex, joint)));
    for (GLuint i = 5; i < 11; ++i) {  // what differs from one copy to the next: see DrawPass
      glEnableVertexAttribArray(i);
      glVertexAttribDivisor(i, 1);
    }
  } else {
    glBindVertexArray(vertexArray_);
  }
  if (uploaded_) return;
  uploaded_ = true;
  // Meshes that change are given room once and then filled anew.
  const auto fill = [](GLenum target, size_t& room, size_t bytes, const void* data) {
    if (bytes > room) room = room == 0 ? bytes : bytes + bytes / 2;
    glBufferData(target, static_cast<GLsizeiptr>(room), nullptr, GL_DYNAMIC_DRAW);
    glBufferSubData(target, 0, static_cast<GLsizeiptr>(bytes), data);
  };
  glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer_);
  fill(GL_ARRAY_BUFFER, vertexCapacity_, vertices.size() * sizeof(Vertex), vertices.data());
  fill(GL_ELEMENT_ARRAY_BUFFER, indexCapacity_, indices.size() * sizeof(uint32_t), indices.data());
  if (!drawnOnly) return;
  faces();  // while there are any
  vertices = {};
  indices = {};
}

}  // namespace engine
