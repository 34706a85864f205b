#include "engine/ui/UiPart.h"

namespace engine {

FIELDS(UiPart)

namespace {
uint32_t structure = 1;
}
uint32_t UiPart::structureVersion() { return structure; }
void UiPart::StructureChanged() { ++structure; }

}  // namespace engine
