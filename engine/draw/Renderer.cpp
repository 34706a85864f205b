/*
 * Keeps enabled renderers listed in DrawPass and gives a renderer materials of its own.
 */
#include "engine/draw/Renderer.h"

#include "engine/draw/DrawPass.h"

namespace engine {

FIELDS(Renderer, materials)

void Renderer::OnEnable() { DrawPass::Add(this); }
void Renderer::OnDisable() { DrawPass::Remove(this); }

// An empty place gets a Lit material, a shared one is copied once; later calls return the same.
Material& Renderer::OwnMaterial(int i) {
  const auto at = static_cast<size_t>(i);
  if (materials.size() <= at) materials.resize(at + 1);
  owned_.resize(materials.size());
  if (!materials[at])
    materials[at] = Material::Make(ShaderKind::Lit);
  else if (!owned_[at])
    materials[at] = materials[at]->Copy();
  owned_[at] = true;
  return *materials[at];
}

}  // namespace engine
