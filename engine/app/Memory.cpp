#include "engine/app/Memory.h"

#include <malloc.h>

#include "engine/draw/Material.h"
#include "engine/draw/Texture.h"
#include "engine/ui/CanvasTree.h"
#include "engine/ui/GlyphAtlas.h"

namespace engine {

void Memory::FreeUnused() {
  Material::DropUnused();
  Sprite::DropUnused();
  Texture::DropUnused();
  CanvasTree::DropUnseen();
  GlyphAtlas::DropUnused();
  Sprite::PackAll();
  malloc_trim(0);  // what was freed lies between the rest: the system only gets it back so
}

}  // namespace engine
