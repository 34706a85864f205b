/*
 * Turns a Look into OpenGL state, changing only what differs from the look before, and draws many
 * copies of a mesh from one buffer. Begin must come first, so that the remembered look and the
 * real state agree; then Set chooses the program that SetJoints and the draws use. A CopyBuffer is
 * filled, uploaded once and then drawn in ranges. DrawAhead takes the same path with an invisible
 * triangle, to have looks translated early.
 */
#include "engine/draw/Pen.h"

#include <epoxy/gl.h>

#include <algorithm>

#include "engine/draw/Graphics.h"

namespace engine {

// The matrix is indexed column first, so each row gathers one component of all four columns and
// the fourth column lands in w.
void SetRows(Vec4* rows, const Mat4& m) {
  for (int r = 0; r < 3; ++r) rows[r] = {m[0][r], m[1][r], m[2][r], m[3][r]};
}

// The calls here must match the defaults of Look, because Set compares against them and skips
// whatever seems unchanged.
void Pen::Begin() {
  look_ = Look{};
  glDisable(GL_BLEND);
  glDepthMask(GL_TRUE);
  glEnable(GL_CULL_FACE);
  glCullFace(GL_BACK);
  glFrontFace(GL_CW);
  glDisable(GL_POLYGON_OFFSET_FILL);
  program_ = nullptr;
}
void Pen::Set(const Look& look) {
  // Right after Begin a default look equals look_, yet no program is chosen; the test of program_
  // keeps such a look from being skipped.
  if (program_ && look == look_) return;
  if (!program_ || look.abilities != look_.abilities) program_ = &Shaders::Use(look.abilities);
  if (look.texture != look_.texture) {
    glActiveTexture(GL_TEXTURE0);
    glBindTexture(GL_TEXTURE_2D, look.texture);
  }
  if (look.blend != look_.blend) {
    if (look.blend == Blend::Solid) {
      glDisable(GL_BLEND);
    } else if (look.blend == Blend::Multiply) {
      glEnable(GL_BLEND);
      // The colour already there is multiplied by the new one and its alpha stays: a shade of 0.5
      // over 0.8 leaves 0.4.
      glBlendFuncSeparate(GL_ZERO, GL_SRC_COLOR, GL_ZERO, GL_ONE);
    } else {
      glEnable(GL_BLEND);
      glBlendFuncSeparate(GL_SRC_ALPHA, look.blend == Blend::Add ? GL_ONE : GL_ONE_MINUS_SRC_ALPHA,
                          look.blend == Blend::Add ? GL_ZERO : GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    }
  }
  if (look.writesDepth != look_.writesDepth) glDepthMask(look.writesDepth ? GL_TRUE : GL_FALSE);
  if (look.bothSides != look_.bothSides)
    look.bothSides ? glDisable(GL_CULL_FACE) : glEnable(GL_CULL_FACE);
  if (look.mirrored != look_.mirrored) glFrontFace(look.mirrored ? GL_CCW : GL_CW);
  if (look.pushed != look_.pushed) {
    look.pushed ? glEnable(GL_POLYGON_OFFSET_FILL) : glDisable(GL_POLYGON_OFFSET_FILL);
    // Negative offsets bring the surface nearer in depth, so that it wins over one in the same
    // plane.
    glPolygonOffset(-1, -4);
  }
  look_ = look;
}
// Needs a Set before it, for program_. Each joint takes three rows, and joints beyond kMostJoints
// are left out, so rows cannot overflow.
void Pen::SetJoints(const DrawItem& item) const {
  static Vec4 rows[Shaders::kMostJoints * 3];
  const int n = std::min(item.jointCount, Shaders::kMostJoints);
  for (int i = 0; i < n; ++i) SetRows(rows + i * 3, item.joints[i]);
  glUniform4fv(program_->joints, n * 3, &rows[0].x);
}

void Pen::BeginGround() {
  glEnable(GL_CLIP_DISTANCE0);
  glEnable(GL_STENCIL_TEST);
  // Expects a stencil of 0. The first shape to pass the depth test raises a pixel to 1, and the
  // next finds 1 instead of 0 and is dropped. A shape hidden by depth leaves the 0 for others.
  glStencilFunc(GL_EQUAL, 0, 0xff);
  glStencilOp(GL_KEEP, GL_KEEP, GL_INCR);
}
void Pen::EndGround() {
  glDisable(GL_STENCIL_TEST);
  glDisable(GL_CLIP_DISTANCE0);
}

void CopyBuffer::Upload() {
  if (copies.empty()) return;
  if (!buffer_) glGenBuffers(1, &buffer_);
  glBindBuffer(GL_ARRAY_BUFFER, buffer_);
  glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(copies.size() * sizeof(Copy)),
               copies.data(), GL_STREAM_DRAW);
}
void CopyBuffer::Draw(Mesh& mesh, const Mesh::Part& part, size_t first, size_t n) const {
  // Told only once where the copies begin, a mesh keeps its layout. Else a processor that draws
  // would soon translate each look once more, for meshes whose layout changes often.
  static const bool once = Graphics::software() && epoxy_gl_version() >= 42;
  mesh.Bind();
  GLint from = 0;
  // The bound mesh remembers which buffer attribute 5 reads. If it is this one, the layout still
  // holds and need not be set again.
  if (once) glGetVertexAttribiv(5, GL_VERTEX_ATTRIB_ARRAY_BUFFER_BINDING, &from);
  if (!once || static_cast<GLuint>(from) != buffer_) {
    // With a base instance the attributes start at 0 and the draw call skips to first. Without it
    // the pointers themselves move on by first copies, so they are set at each draw.
    const size_t start = once ? 0 : first * sizeof(Copy);
    glBindBuffer(GL_ARRAY_BUFFER, buffer_);
    // Attributes 5 to 10 take the six Vec4 of a Copy in their order, so a change to Copy must be
    // matched here.
    for (size_t i = 0; i < 6; ++i)
      glVertexAttribPointer(static_cast<GLuint>(5 + i), 4, GL_FLOAT, GL_FALSE, sizeof(Copy),
                            reinterpret_cast<const void*>(start + i * sizeof(Vec4)));
  }
  const GLenum type = mesh.isWide() ? GL_UNSIGNED_INT : GL_UNSIGNED_SHORT;
  // An offset in bytes, not an address: index 6 begins at byte 12 with short indices and at byte
  // 24 with wide ones.
  const auto* indices = reinterpret_cast<const void*>(part.first * (mesh.isWide() ? 4u : 2u));
  const auto count = static_cast<GLsizei>(part.count), copyCount = static_cast<GLsizei>(n);
  if (once)
    glDrawElementsInstancedBaseInstance(GL_TRIANGLES, count, type, indices, copyCount,
                                        static_cast<GLuint>(first));
  else
    glDrawElementsInstanced(GL_TRIANGLES, count, type, indices, copyCount);
}

// ---- looks drawn ahead

namespace {

// A processor that draws translates a look when it is first drawn, which takes up to 50 ms. Those
// that the title, the zoo and a ride have in common would meet in one frame.
struct UsualLook {
  uint32_t abilities;
  Blend blend = Blend::Solid;
};
using S = Shaders;
constexpr uint32_t kEven = S::kOneColor, kLitEven = S::kLit | kEven, kFog = S::kFog,
                   kHazy = kFog | S::kSkyFog, kSmall = S::kEarlyFog | S::kFaceFog,
                   kDressed = S::kTexture | S::kSkin, kFarCoat = kDressed | S::kEarlyPicture;
constexpr UsualLook kUsualLooks[] = {
    {S::kTexture, Blend::Alpha},
    {0, Blend::Alpha},
    {kLitEven},
    {kLitEven | kFog},
    {kLitEven | kFog | S::kEarlyFog},
    {kLitEven | kFog | kSmall},
    {S::kLit | kFog | S::kEarlyFog},
    {S::kFlat | kFog, Blend::Multiply},
    {S::kFlat | kFog | S::kSkin, Blend::Multiply},
    {S::kSky},
    {kEven | kFog | S::kFade, Blend::Add},
    {kEven | kHazy | S::kFade, Blend::Add},
    {kLitEven | kHazy, Blend::Alpha},
    {kLitEven | kHazy},
    {kLitEven | kHazy | S::kEarlyFog},
    {kLitEven | kHazy | kSmall},
    {kLitEven | S::kSkin},
    {kLitEven | S::kSkin | kFog | S::kEarlyFog},
    {kLitEven | kDressed},
    {kLitEven | kFarCoat},
    {kLitEven | kFarCoat | kFog | kSmall},
    {kLitEven | kFarCoat | kHazy | kSmall},
    {kLitEven | kFog, Blend::Alpha},
    {kLitEven | S::kTexture, Blend::Alpha},
    {kLitEven | S::kTexture | kFog, Blend::Alpha},
    {kLitEven, Blend::Alpha},
    {S::kLit},
    {0},
    {kEven, Blend::Alpha},
    {kEven | S::kTexture, Blend::Alpha},
    {kLitEven | S::kSkin | kFog},
    // Coats whose colours run into each other.
    {S::kLit | kDressed},
    {S::kLit | kDressed | kFog | S::kEarlyFog},
    {S::kLit | kDressed | kHazy | S::kEarlyFog},
};

}  // namespace

// Each call takes one entry, so the cost is spread over frames. The counter is static and thus
// shared by all pens; after the last entry calls return at once.
void Pen::DrawAhead() {
  static size_t next = 0;
  if (next >= std::size(kUsualLooks) || !Graphics::software()) return;
  static Mesh speck;
  static TextureRef white, letter;
  static CopyBuffer copy;
  if (!white) {
    // All three corners are alike, so the triangle covers no pixel, but the draw call still makes
    // the driver prepare the look.
    speck.vertices.resize(3);
    speck.indices = {0, 1, 2};
    speck.Changed();
    copy.copies.resize(1);
    const std::vector<uint8_t> pixel(4, 255);
    white = Texture::FromPixels(1, 1, pixel.data());
    letter = Texture::FromCoverage(1, 1, pixel.data());
  }
  const UsualLook& usual = kUsualLooks[next++];
  Look look;
  look.abilities = usual.abilities;
  look.blend = usual.blend;
  look.writesDepth = look.blend == Blend::Solid && !(look.abilities & S::kSky);
  if (look.abilities & S::kTexture) look.texture = white->id();
  glBindFramebuffer(GL_FRAMEBUFFER, Graphics::framebuffer());
  // Forgets the look of the last call, so that Set chooses the program anew and starts from known
  // state.
  Begin();
  // Canvases are drawn without a depth test, all else with it.
  const bool onCanvas = look.blend != Blend::Solid && !(look.abilities & ~(S::kTexture | kEven));
  onCanvas ? glDisable(GL_DEPTH_TEST) : glEnable(GL_DEPTH_TEST);
  glDepthFunc(GL_LEQUAL);
  if (look.abilities & S::kFlat) BeginGround();
  Set(look);  // the sky makes its own corners; these face away
  copy.Upload();
  copy.Draw(speck, {0, 3}, 0, 1);
  if (onCanvas && look.texture) {  // and one whose pixels are one byte each
    glBindTexture(GL_TEXTURE_2D, letter->id());
    copy.Draw(speck, {0, 3}, 0, 1);
  }
  EndGround();
  // Clearing the depth buffer obeys this mask too, so a look that writes no depth must not leave
  // it off.
  glDepthMask(GL_TRUE);
  glBindVertexArray(0);
}

}  // namespace engine
